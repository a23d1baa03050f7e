/*
 * Answers the checkout's questions about money: the quote, what comes back on payment, promotion
 * codes, service fees and tips. The quote route turns the question into a journey and lines, has
 * quoteOf price them, and looks for a bargain on the delivery fee. It keeps the result in
 * world.quotes under an id and answers with the cut fee. Except in the mall, a question must name
 * an id from world.timeAnswers, so the times have to be asked for before the quote.
 */
import { randomUUID } from 'node:crypto'
import { Hono } from 'hono'
import type { getTipAmounts } from '@/checkout/extras/services'
import type {
  getPaymentPromotion,
  getPaymentServiceRates,
  getPlatformServiceFee,
  getQuote,
} from '@/checkout/price/services'
import type { checkPromotionCode } from '@/checkout/redPackets/services'
import { fees } from '../../../src/app/orders/fees.ts'
import { answer, forUsersOf } from '../../server/answer.ts'
import { insist } from '../../server/refusal.ts'
import { markersOf, queryOf, type Sent } from '../../server/request.ts'
import { feeIn } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import { cutOf } from '../bargain/bargains.ts'
import { cutsOf } from '../bargain/services.ts'
import { journeyOf, payCodesFor } from '../journey.ts'
import { readLine } from '../lines.ts'
import type { OrderKind } from '../orderKinds.ts'
import { paymentRates, payTypesOf } from '../pay/payTypes.ts'
import { platformFee, tipsIn } from './charges.ts'
import { lessCut } from './deliveryFee.ts'
import { type Quote, quoteIdOf, quoteOf } from './quote.ts'

const timeFirst = { en: 'Please choose the time again', zh: '请重新选择时间' }

/** Orders from this amount on get something back, in Singapore dollars. They cost the same. */
const BACK_FROM = 50
const BACK = 1

/** The mall's checkout also sends the delivery fee. */
type FeeQuestion = NonNullable<Sent<typeof getPlatformServiceFee>> & { deliveryFee?: string; shopType?: string }

/** Groups also send their id. */
type Question = Sent<typeof getQuote> & { orderTransactionId?: number | string }

/** Food streets send no delivery type. */
function kindAskedFor({ deliveryType, orderTransactionId }: Question): OrderKind {
  // The group's id is looked at first, so a question with both an id and a delivery type counts as
  // a group.
  if (orderTransactionId) return 'group'
  return deliveryType ? 'restaurant' : 'foodStreet'
}

/** Amounts that a quote names only if there are any. */
const optional = [...fees, 'memberPromotionAmount'] as (keyof Quote)[]

/** What only meals need is missing in the mall. */
const inMall = ({
  beyondDistance,
  canUse3FreeDeliveryFeeVoucher,
  canUseDeliveryFeeVoucherV2,
  feeCanDeduct,
  isPreOrder,
  isSaasOrder,
  sixYuanWholeIsland,
  ...quote
}: Quote): Quote => quote

/** A quote as it is answered. Only several restaurants have discounts of their own in it. */
const sparing = (quote: Quote, kind: OrderKind): Quote => ({
  ...(kind === 'mall' ? inMall(quote) : quote),
  ...Object.fromEntries(optional.map((name) => [name, quote[name] || undefined])),
  dishPromotionList: kind === 'foodStreet' ? quote.dishPromotionList : undefined,
})

/** Those who ask for the operator's fees look at this, too. */
const asSuccess = { success: 'success' }

export function priceServices(world: World) {
  // Handlers wrapped in this also receive the user. The three GET routes below do without it, as
  // their answers depend only on the request.
  const forUsers = forUsersOf(world)
  return new Hono()
    .on(
      'POST',
      ['/divudodu/wxapi/order/deliveryfee/V2', '/divudodu/wxapi/order/shop/deliveryfee/V2'],
      forUsers(async (c, user) => {
        const question = await c.req.json<Question>()
        const { dishList, deliveryTime: time = '' } = question
        const journey = journeyOf(world, { ...question, lines: dishList })
        // The first restaurant tells whether this is the mall; the other kinds can only be read
        // from the question.
        const kind = journey.restaurants[0]!.mall ? 'mall' : kindAskedFor(question)
        // The id must be one that the time services gave out. The mall is let through because its
        // answers about times carry no id.
        insist(kind === 'mall' || (time && world.timeAnswers.has(question.transactionId)), timeFirst)

        const now = world.clock.now()
        const { userId } = user.info
        // Dishes that are gone cost nothing here. The order will be refused.
        const lines = dishList.flatMap((line) => readLine(world, line, userId) ?? [])
        // Without an id, quoteIdOf builds one from the user and the shop, such as "7 in 301". A
        // new mall quote thus replaces the user's last one for that shop, while other quotes each
        // get an entry of their own.
        const transactionId = kind === 'mall' ? undefined : randomUUID()
        const quoteId = quoteIdOf(userId, { orderDishLists: dishList, transactionId })
        // This fee is still uncut. The search for a bargain below needs it that way, and lessCut
        // takes the cut off only for the answer.
        const quote = quoteOf(world, { kind, journey, lines, user, time, now })
        // This stays undefined if the user leads no such group. The quote is then kept without a
        // group, and no fees are set.
        const group = kind === 'group' ? world.groups.findLed(userId, question.orderTransactionId) : undefined
        // The members of a group share the fee as it is.
        const bargain =
          kind === 'group' ? undefined : world.bargains.openFor(userId, journey.restaurants, quote.deliveryfee)
        // The amount is fixed at this moment, so the stored quote keeps the cut that the user was
        // shown even if friends cut more later.
        const cut = bargain && { bargain, amount: cutOf(bargain) }
        // A Map keeps a key at its old place when it is set again. Deleting it first moves a
        // repeated mall quote to the end, behind older ones.
        world.quotes.delete(quoteId)
        world.quotes.set(quoteId, {
          userId,
          kind,
          groupId: group?.orderTransactionId,
          lines,
          time,
          at: now,
          cut,
        })
        // Groups have no bargain, so the cut is undefined here and lessCut hands the quote on
        // unchanged.
        if (group) world.groups.setFees(group, lessCut(quote, cut?.amount))
        const codes = payCodesFor(journey)
        // Food streets and groups add cash to the list themselves.
        const listsCash = kind === 'restaurant' || kind === 'mall'
        // sparing comes first, so the fields after it win over those of the quote. Cash appears
        // either in the list of pay types or as canCashPay, not in both.
        return answer<typeof getQuote>(c, {
          ...sparing(lessCut(quote, cut?.amount), kind),
          payTypeMap: { payTypeList: payTypesOf(codes.filter((code) => listsCash || code !== 'CASH_PAY')) },
          cutTransactionId: bargain?.cutTransactionId,
          canCutAmount: bargain?.fee,
          cutList: bargain && cutsOf(c, bargain),
          transactionId,
          canCashPay: !listsCash && codes.includes('CASH_PAY') ? 'Y' : 'N',
        })
      }),
    )
    .post(
      '/divudodu/wxapi/order/payment/promotion',
      forUsers(async (c) => {
        const { countryCode, dishAmount } = await c.req.json<Sent<typeof getPaymentPromotion>>()
        // The threshold is converted to the country's currency before comparing. An amount that
        // isn't a number compares as false, so nothing is offered.
        const isOffered = Number(dishAmount) >= feeIn(countryCode, BACK_FROM)
        return answer<typeof getPaymentPromotion>(c, {
          paymentPromotion: isOffered
            ? {
                promotionName: { en: 'Back when you pay', zh: '付款返现' },
                dishPromotionAmount: feeIn(countryCode, BACK),
              }
            : undefined,
        })
      }),
    )
    .post(
      '/divudodu/order/promotion/code',
      forUsers(async (c, { info: { userId } }) => {
        const { promotionCode, restaurants, dishAmount } = await c.req.json<Sent<typeof checkPromotionCode>>()
        // The country comes from the request's markers here, not from the body as in the payment
        // promotion above.
        const { countryCode } = markersOf(c)
        return answer<typeof checkPromotionCode>(c, {
          promotionAmount: world.promotionCodes.worth(promotionCode, {
            userId,
            restaurants,
            ordered: Number(dishAmount),
            countryCode,
          }),
        })
      }),
    )
    .get('/divudodu/api/orderCommission/getPaymentServiceRate', (c) =>
      answer<typeof getPaymentServiceRates>(c, paymentRates, asSuccess),
    )
    .get('/divudodu/api/orderCommission/getPlatformServiceFee', (c) => {
      const { deliveryFee, dishTotalAmount, shopType } = queryOf<(data: FeeQuestion) => unknown>(c)
      // Query values are text, hence the conversions. The delivery fee counts only for the mall's
      // checkout; for others platformFee gets undefined, even if a fee was sent.
      const mallDelivery = shopType === 'shop' ? Number(deliveryFee) : undefined
      return answer<typeof getPlatformServiceFee>(
        c,
        platformFee(markersOf(c).countryCode, Number(dishTotalAmount), mallDelivery),
        asSuccess,
      )
    })
    .get('/divudodu/api/orderCommission/getTipAmountConfig', (c) =>
      answer<typeof getTipAmounts>(c, tipsIn(markersOf(c).countryCode), asSuccess),
    )
}
