import { hasDeals, isFlashLine, readCartKey, useCart, type CartItem } from '@/app/carts'
import { mapReply } from '@/app/services/http'
import { now } from '@/app/time/now'
import { cartLines } from '@/checkout/cartLines'
import { belowAnyMinimum, usualObstacles } from '@/checkout/obstacles'
import { submitOrder, type OrderSubmitPayload } from '@/checkout/order/services'
import { getPayTypes } from '@/checkout/pay/services'
import { rowOf } from '@/checkout/price/price'
import { readQuote } from '@/checkout/price/quote'
import { mallPrice } from '@/checkout/price/rules'
import { getPlatformServiceFee } from '@/checkout/price/services'
import type { CheckoutProfile } from '@/checkout/profile'
import { ways } from '@/checkout/ways'
import { showModal, showToast } from '@/kit/dialogs'
import { locale, t } from '@/locale'
import { lacksAge, type AgeChoice } from './alcohol'
import { feeAfterCuts } from './feeAfterCuts'
import { mallTimes } from './mallTimes'
import { checkGoodsStock, confirmFeeCut, getMallQuote, getMallTimes } from './services'
import { usedElsewhere } from './usedElsewhere'
import { deliveryTypeOf, wayOfGoods } from './wayOfGoods'

/** For goods that aren't delivered, if their quote names no ways to pay. */
async function usualPayTypes() {
  const reply = await getPayTypes({ locale: locale.value }, { inBackground: true })
  return reply.ok ? (reply.data.payTypeListV3 ?? reply.data.payTypeList) : undefined
}

/** The lines of a mall shop's cart. */
function goodsLines(cartKey: string) {
  const source = cartLines(cartKey, checkGoodsStock)
  const { check, raise } = source
  const { keepOnly, remove } = useCart(cartKey)
  return Object.assign(source, {
    raise: (line: CartItem) => (isFlashLine(line) ? showToast(t('seckill.limit1')) : raise!(line)),
    async check() {
      const changed = await check!()
      const used = await usedElsewhere(source.lines)
      const leftOf = ({ dishCount, lineId }: CartItem) => used.find((each) => each.lineId === lineId)?.left ?? dishCount
      if (used.length) keepOnly(source.lines.map((line) => ({ ...line, dishCount: leftOf(line) })))
      return [...changed, ...used]
    },
    async remove(line: CartItem) {
      const question = { title: t('cart.removeGoods'), content: t('cart.removeGoodsTip'), showCancel: true }
      if (await showModal(question)) remove([line])
    },
  })
}

/** What orders of goods send in their own way. */
type GoodsFields = Pick<OrderSubmitPayload, 'orderType' | 'deliveryType' | 'tipping'>

/** The order of a mall shop's cart. Its goods decide how it comes. */
export function mallCheckout(
  cartKey: string,
  { isForMothersDay = false } = {},
): CheckoutProfile<AgeChoice, GoodsFields> {
  const { id: shopId } = readCartKey(cartKey)
  const source = goodsLines(cartKey)
  const way = () => wayOfGoods(source.lines)

  return {
    source,
    kind: isForMothersDay ? 'mothersday' : undefined,
    memoryKey: cartKey,
    get ways() {
      return [way()]
    },
    hasTableware: false,
    askedAs: 'DELIVERY_TO_HOME',
    async times(question) {
      const { countryCode, deliveryTime: date } = question
      const wanted = { way: way(), date, countryCode }
      return mapReply(await getMallTimes({ ...question, shopId }), (reply) => reply && mallTimes(reply, wanted, now()))
    },
    savesTimeFor: 'shop',
    asksWith: { shopId },
    async quote(question, { countryCode, isNextDay }) {
      const reply = await getMallQuote(question)
      if (!reply.ok || !reply.data) return
      // The platform takes a part of the goods and of their delivery.
      const { deliveryfee: deliveryFee } = reply.data
      const about = { dishTotalAmount: question.dishAmount, deliveryFee, shopId, shopType: 'shop' } as const
      const serviceFee = await getPlatformServiceFee(about, { countryCode })
      if (!serviceFee.ok) return
      // The mall's full fee is the one that customers see.
      const answer = { ...reply.data, deliveryFeeForCustomerOrig: reply.data.deliveryFeeOrig }
      const quote = readQuote(answer, serviceFee.data, isNextDay)
      return quote.payTypes || ways[way()].hasRider ? quote : { ...quote, payTypes: await usualPayTypes() }
    },
    async withCuts(quote, renew) {
      const { cutTransactionId } = quote.answer
      const reply = cutTransactionId && (await confirmFeeCut({ cutTransactionId, locale: locale.value }))
      const confirmed = reply && reply.ok ? reply.data : undefined
      const { deliveryFee = quote.deliveryFee, cutAmount } = confirmed ?? {}
      if (deliveryFee === quote.deliveryFee && !cutAmount) return quote
      const renewed = (await renew()) ?? quote
      return { ...renewed, deliveryFee: feeAfterCuts(confirmed!, quote.deliveryFee, renewed.deliveryFee) }
    },
    price: mallPrice,
    pay: { without: [], addsCash: false },
    obstacles: [belowAnyMinimum, lacksAge, ...usualObstacles],
    choices: { isAdult: false },
    fields({ lines, price }): GoodsFields {
      const { hasRider, sentAs } = ways[way()]
      return {
        orderType: hasDeals(lines) ? 'Kelmo' : 'shop',
        // There are two names for goods that come to the door.
        deliveryType: (hasRider && deliveryTypeOf(lines)) || sentAs,
        tipping: rowOf(price, 'tipping'),
      }
    },
    submit: submitOrder,
  }
}
