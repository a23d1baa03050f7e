import { computed } from 'vue'
import { exact } from '@/app/money'
import { currencyOf } from '@/app/place/currencyOf'
import { useWallet } from '@/app/wallet'
import { useChinaContact } from './address/chinaContact'
import { contactOf } from './address/orderAddress'
import { useCard } from './pay/cards/useCard'
import { offeredPayTypes } from './pay/choose/payTypes'
import { priceOf, rowOf } from './price/price'
import { usePaymentPromotion } from './price/usePaymentPromotion'
import type { CheckoutProfile, Draft, Order } from './profile'
import type { TimesAndPrice } from './useTimesAndPrice'
import { ways } from './ways'

/** What follows from the user's choices and from the services' answers to them. */
export function useOrder<Choices extends object, Fields extends object>(
  profile: CheckoutProfile<Choices, Fields>,
  draft: Draft & Choices,
  { countryCode, quote: lastQuote, quoteQuestion, time, walletAndRates: { rates } }: TimesAndPrice,
) {
  const { source } = profile
  const wallet = useWallet()
  const chinaContact = useChinaContact()

  const isTooFar = computed(() => ways[draft.way].hasRider && lastQuote.value?.isTooFar)
  /** The services also price addresses that are too far away. */
  const quote = computed(() => (isTooFar.value ? undefined : lastQuote.value))

  const payTypes = computed(() => (lastQuote.value ? offeredPayTypes(lastQuote.value, profile.pay) : []))
  /** A single pay type needn't be chosen. */
  const payType = computed(
    () =>
      payTypes.value.find(({ payTypeCode }) => payTypeCode === draft.payType)
      ?? (payTypes.value.length === 1 ? payTypes.value[0] : undefined),
  )
  const card = useCard(() => payType.value?.payTypeCode, draft)
  const paymentRate = computed(() => rates.value?.find((rate) => rate.payType === payType.value?.payTypeCode))

  const price = computed(() =>
    priceOf(
      source.lines,
      quote.value,
      draft,
      { redPackets: wallet.redPackets, balance: wallet.balance, paymentRate: paymentRate.value?.rate },
      profile.price,
    ),
  )
  const paymentPromotion = usePaymentPromotion(
    () => [quote.value, payType.value],
    () =>
      profile.price.hasPaymentFee && quote.value && payType.value
        ? {
            ...quoteQuestion(),
            payType: payType.value.payTypeCode,
            payAmountOrig: exact(price.value.order + rowOf(price.value, 'paid')),
          }
        : undefined,
  )

  const currency = computed(() => currencyOf({ countryCode: countryCode.value }))
  const order = computed<Order<Choices>>(() => ({
    // An order stays as it was confirmed, whatever the user changes afterwards.
    draft: { ...draft },
    lines: source.lines,
    shops: source.shops,
    countryCode: countryCode.value,
    currency: currency.value,
    contact: draft.contact ?? contactOf(draft.address),
    chinaContact: chinaContact.delivery_address ? chinaContact : undefined,
    time: time.value,
    isTooFar: isTooFar.value,
    quote: quote.value,
    price: price.value,
    payType: payType.value,
    card: card.card.value,
    cardInWords: card.inWords.value,
    isCardMissing: card.isMissing.value,
  }))

  const obstacle = computed(() => {
    for (const rule of source.lines.length ? profile.obstacles : []) {
      const found = rule(order.value)
      if (found) return found
    }
  })

  return { order, obstacle, currency, payTypes, card, paymentRate, paymentPromotion }
}
