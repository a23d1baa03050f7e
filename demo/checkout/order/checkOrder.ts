/*
 * Works out an order from the world's own data and refuses it where the amounts that were sent
 * differ. checkOrder has the lines read first, workOut turns them into a journey and a quote, and
 * withPayment adds code, red packet and wallet, then asks billOf and paymentOf for the amounts.
 * These are compared with the body last, so a broken rule is named before a wrong price. The
 * returned order carries the code, packet and wallet that acceptOrder uses up afterwards.
 */
import type { User } from '../../account/users.ts'
import { insistEmail } from '../../orders/emails.ts'
import { insist } from '../../server/refusal.ts'
import { toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import { type Journey, journeyOf, payCodesFor } from '../journey.ts'
import { type Line, type SentOrder, sumOf } from '../lines.ts'
import { kindOf, type OrderKind } from '../orderKinds.ts'
import { platformFee } from '../price/charges.ts'
import { lessCut } from '../price/deliveryFee.ts'
import { type Quote, quoteIdOf, quoteOf } from '../price/quote.ts'
import { ways } from '../ways.ts'
import { billOf } from './bill.ts'
import { paymentOf } from './payment.ts'
import { insistOnDelivery, insistOnLines, insistOnTerms } from './terms.ts'

const texts = {
  either: { en: "A promo code and a coupon can't be used together", zh: '优惠码与红包不可同时使用' },
  noCodes: { en: "Promotion codes don't count here", zh: '此订单不可使用优惠码' },
  redPacket: { en: "This coupon can't be used here", zh: '该红包不可用于此订单' },
  price: { en: 'The price has changed, please look at it again', zh: '价格已更新，请重新确认' },
}

/** Refuses an order with a wrong amount. */
export function insistOnAmounts<Sent extends object>(sent: Sent, amounts: Partial<Record<keyof Sent, number>>) {
  // A missing amount counts as 0, so leaving out a tip passes where none is charged. With 34.85
  // worked out and 34.86 sent, `wrong` holds payAmount with both numbers, which go along with the
  // refusal.
  const wrong = Object.entries(amounts)
    .map(([name, is]) => ({ name, is, sent: toCents(Number(sent[name as keyof Sent] ?? 0)) }))
    .filter(({ is, sent }) => is !== sent)
  insist(!wrong.length, texts.price, wrong)
}

/** An order with its quote. */
interface QuotedOrder {
  kind: OrderKind
  journey: Journey
  lines: Line[]
  quote: Quote
}

/** Adds what the user chose to pay with: promotion code, red packet, wallet and way to pay. */
export function withPayment(world: World, { info: { userId } }: User, body: SentOrder, order: QuotedOrder) {
  const { journey, kind, lines, quote } = order
  const { promotionCodeInfo, tipping, usedCouponCardList } = body
  const { countryCode } = journey.restaurants[0]!.record
  const { hasPaymentFee, takesCodes } = kindOf(kind)
  insist(takesCodes || !promotionCodeInfo, texts.noCodes)
  const ordered = sumOf(lines)
  const code = promotionCodeInfo && {
    name: promotionCodeInfo.promotionCode,
    off: world.promotionCodes.worth(promotionCodeInfo.promotionCode, {
      userId,
      ordered,
      countryCode,
      restaurants: journey.restaurants.map(({ record }) => record.restaurantId),
    }),
  }

  const wallet = world.wallets.in(countryCode, userId)
  const [sentPacket] = usedCouponCardList
  // The packet comes from the wallet; the sent one just names it and the expected amount. An
  // unknown id finds nothing, so `byPacket` stays undefined and the check after the bill refuses
  // the order.
  const packet = wallet?.redPackets.find(({ userVoucherId }) => userVoucherId === sentPacket?.userVoucherId)
  insist(!code || !sentPacket, texts.either)

  // The quote is spread in under its own names, and billOf picks the fees that this kind of order
  // charges. A tip that is negative or no number becomes 0, as does any tip where the way has no
  // rider.
  const bill = billOf({
    kind,
    lines,
    quote,
    isNextDay: journey.timing === 'nextDay',
    code,
    packet,
    fees: {
      ...quote,
      deliveryFee: quote.deliveryfee,
      serviceFee: platformFee(countryCode, ordered, kind === 'mall' ? quote.deliveryfee : undefined),
      tipping: ways[journey.way].hasRider ? Math.max(0, Number(tipping) || 0) : 0,
    },
  })
  // The amounts have to be equal, so a packet that takes off 2.7 by now is refused where 3 was
  // sent.
  insist(!sentPacket || bill.byPacket?.promotionAmount === sentPacket.useAmount, texts.redPacket)

  const payment = paymentOf(bill, {
    body,
    payCodes: payCodesFor(journey),
    hasPaymentFee,
    balance: wallet?.balance ?? 0,
  })
  const amounts = { ...bill.charged, ...payment }
  return { ...order, bill, code, packet, wallet, amounts }
}

export type BilledOrder = ReturnType<typeof withPayment>

/** Works out everything that an order costs at a moment. */
export function workOut(
  world: World,
  user: User,
  body: SentOrder,
  lines: Line[],
  moment: number,
  kindOfOrder?: OrderKind,
) {
  const { cutTransactionId, deliveryTime = '', orderDishLists, userLat, userLng } = body
  const journey = journeyOf(world, { ...body, lines: orderDishLists, latitude: userLat, longitude: userLng })
  const kind = kindOfOrder ?? (journey.restaurants[0]!.mall ? 'mall' : 'restaurant')
  const { cut } = world.quotes.get(quoteIdOf(user.info.userId, body)) ?? {}
  // What friends have cut counts for one order.
  const isCut = cut && !cut.bargain.isOrdered && cut.bargain.cutTransactionId === cutTransactionId
  const quote = quoteOf(world, { kind, journey, lines, user, time: deliveryTime, now: moment })
  return withPayment(world, user, body, { kind, journey, lines, quote: lessCut(quote, isCut ? cut.amount : 0) })
}

/** Works out an order and refuses it where it breaks a rule or has a wrong amount. */
export function checkOrder(world: World, user: User, body: SentOrder, moment: number, kind: OrderKind) {
  const lines = insistOnLines(world, user, body.orderDishLists)
  // The kind is passed on because workOut could otherwise tell just a mall from a restaurant by
  // the first restaurant, and would price a group or a food street as one of these.
  const order = workOut(world, user, body, lines, moment, kind)
  if (order.journey.way === 'ticket') insistEmail(body.receiveEmail ?? '')
  insistOnDelivery(world, order.journey, body.deliveryTime ?? '', moment)
  if (kind !== 'group') insistOnTerms(order.journey, lines)
  // Groups don't pay the tax once more, but their order names it.
  insistOnAmounts(body, { consumeTax: order.quote.consumeTax ?? 0, ...order.amounts })
  return order
}
