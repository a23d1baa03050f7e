import { computed, reactive, watch } from 'vue'
import { whenSignedIn } from '@/account/whenSignedIn'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { handOver } from '@/app/handOver'
import { cents } from '@/app/money'
import { isSameCountry, usePlace } from '@/app/place'
import { findPlace } from '@/app/place/findPlace'
import { lacksCard, lacksPayType } from '@/checkout/obstacles'
import { useCard } from '@/checkout/pay/cards/useCard'
import { vouchers } from '@/checkout/pay/cashier/sources'
import { usablePayTypes } from '@/checkout/pay/choose/payTypes'
import { usePayChoice } from '@/checkout/pay/choose/usePayChoice'
import { getPayTypes } from '@/checkout/pay/services'
import { walletPart } from '@/checkout/price/price'
import { useLoaded } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { keepForReload, switchTab } from '@/kit/pages'
import { locale, t, type Wording } from '@/locale'
import { ordersPage } from '@/orders/routes'
import { useFreshWallet } from '../../useFreshWallet'
import { usePlacingVouchers } from './usePlacingVouchers'
import { useVoucher } from './useVoucher'

/** Offered until the services say what is. */
const usualPayTypes = ['WECHAT_PAY', 'PAY_NOW', 'CREDITCARD_PAY', 'CREDITCARD_PAY_DINERS_CLUB'].map((payTypeCode) => ({
  payTypeCode,
  payTypeDesc: '',
}))

/** Buying some of one voucher. */
export function useVoucherPurchase({ id, rid, rname }: { id: string; rid?: string; rname?: string }) {
  const place = usePlace()
  const after = async () => {
    await whenSignedIn()
    await findPlace({ orGuess: false })
  }
  const { wallet, load: askWallet } = useFreshWallet({ after, onReturn: true })

  const { voucher, state, gone, load } = useVoucher(id, { after, onReturn: true })
  const { data: offer, load: askPayTypes } = useLoaded(
    () => getPayTypes({ locale: locale.value }, { countryCode: voucher.value?.countryCode }),
    { immediate: false, onReturn: true },
  )
  watch(voucher, askPayTypes)

  const draft = reactive({
    count: 1,
    usesWallet: true,
    payType: useCheckoutMemory().payType,
    agrees: true,
    isOrdered: false,
  })
  keepForReload(draft, ({ count }) => count > 0)
  // The app was loaded anew while the order was being paid.
  if (draft.isOrdered) void switchTab(ordersPage)

  /** Nothing for a voucher from abroad: the wallet's money is of another kind. */
  const balance = computed(() => {
    const { countryCode } = voucher.value ?? {}
    const isAbroad = countryCode && place.countryCode && !isSameCountry(countryCode, place.countryCode)
    return isAbroad ? undefined : wallet.balance
  })
  const price = computed(() => {
    const full = cents((voucher.value?.saleAmount ?? 0) * draft.count)
    const { wallet, rest: toPay } = walletPart(full, balance.value ?? 0, draft.usesWallet)
    return { full, wallet, toPay }
  })

  const payTypes = computed(() => usablePayTypes(offer.value?.payTypeList ?? usualPayTypes, vouchers.without))
  const payType = computed(() => payTypes.value.find(({ payTypeCode }) => payTypeCode === draft.payType))
  const card = useCard(() => payType.value?.payTypeCode)
  const obstacle = computed(() => {
    const order = { price: price.value, payType: payType.value, isCardMissing: card.isMissing.value }
    return (
      lacksPayType(order) ?? lacksCard(order) ?? (draft.agrees ? undefined : { why: ['vouchers.agree'] as Wording })
    )
  })

  function forFriends() {
    const { discount, replaceAmount, restaurantId, saleAmount } = voucher.value!
    return {
      discount: discount || (10 * saleAmount) / replaceAmount,
      restaurantId: Number(rid ?? restaurantId),
      restaurantName: rname ?? '',
    }
  }

  const { phase, begin, send } = usePlacingVouchers(id, {
    renew: () => Promise.all([load(), askWallet()]),
    finish({ orderTransactionId }) {
      draft.isOrdered = true
      handOver.put('boughtVouchers', { orderTransactionId, ...forFriends() })
    },
  })
  watch(voucher, begin, { once: true })

  async function submit() {
    if (phase.value || obstacle.value) return
    const { toPay, wallet: walletPayAmount } = price.value
    const code = toPay ? payType.value!.payTypeCode : 'WALLET_PAY'
    await send({
      vouchersInfo: voucher.value!,
      vouchersCount: draft.count,
      payType: code,
      payAmount: toPay,
      walletPayAmount,
      userToStripeId: code === 'CREDITCARD_PAY' ? (card.card.value?.id ?? '') : undefined,
    })
  }

  return {
    voucher,
    state,
    gone,
    load,
    draft,
    balance,
    price,
    payTypes,
    payType,
    obstacle,
    phase,
    submit,
    ...usePayChoice(draft, card),
    /** What friends are told of it. */
    forFriends,
    raise() {
      const { maxBuy } = voucher.value!
      if (draft.count < maxBuy) draft.count++
      else showToast(t('vouchers.most', { most: maxBuy }))
    },
    lower: () => {
      draft.count = Math.max(1, draft.count - 1)
    },
  }
}
