import type { OrderSubmitPayload } from '@/checkout/order/services'
import type { User } from '../../account/users.ts'
import { insist } from '../../server/refusal.ts'
import { toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import { journeyOf } from '../journey.ts'
import { type Line, sumOf } from '../lines.ts'
import { platformFee } from '../price/charges.ts'
import { lessCut } from '../price/deliveryFee.ts'
import { quoteOf } from '../price/quote.ts'
import { billOf } from './bill.ts'
import { paymentOf } from './payment.ts'
import { insistOnLines, insistOnTerms } from './terms.ts'

const texts = {
  either: { en: 'A promotion code and a red packet exclude each other', zh: '优惠码与红包不可同时使用' },
  redPacket: { en: "This red packet can't be used here", zh: '该红包不可用于此订单' },
  price: { en: 'The price has changed, please look at it again', zh: '价格已更新，请重新确认' },
}

/** Every amount that was sent has to be the one that it is. */
function insistOnAmounts(sent: OrderSubmitPayload, amounts: Partial<Record<keyof OrderSubmitPayload, number>>) {
  const wrong = Object.entries(amounts)
    .map(([name, is]) => ({ name, is, sent: toCents(Number(sent[name as keyof typeof sent] ?? 0)) }))
    .filter(({ is, sent }) => is !== sent)
  insist(!wrong.length, texts.price, wrong)
}

/** All that an order costs at a moment, and who pays what of it. */
export function workOut(world: World, user: User, body: OrderSubmitPayload, lines: Line[], moment: number) {
  const { cutTransactionId, deliveryTime = '', orderDishLists, promotionCodeInfo, tipping, userLat, userLng } = body
  const journey = journeyOf(world, { ...body, lines: orderDishLists, latitude: userLat, longitude: userLng })
  const { cut } = world.quotes.get(body.transactionId) ?? {}
  // What friends cut holds for one order.
  const isCut = cut && !cut.bargain.isOrdered && cut.bargain.cutTransactionId === cutTransactionId
  const quote = lessCut(
    quoteOf(world, { journey, lines, user, time: deliveryTime, now: moment }),
    isCut ? cut.amount : 0,
  )

  const { userId } = user.info
  const { countryCode } = journey.restaurants[0]!.record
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
  const [sentPacket] = body.usedCouponCardList
  const packet = wallet?.redPackets.find(({ userVoucherId }) => userVoucherId === sentPacket?.userVoucherId)
  insist(!code || !sentPacket, texts.either)

  const serviceFee = platformFee(countryCode, ordered)
  const tip = journey.isPickedUp ? 0 : Math.max(0, Number(tipping) || 0)
  const bill = billOf({ lines, quote, isNextDay: journey.timing === 'nextDay', code, packet, serviceFee, tip })
  insist(!sentPacket || bill.byPacket?.promotionAmount === sentPacket.useAmount, texts.redPacket)

  const payment = paymentOf(bill, countryCode, wallet?.balance ?? 0, body)
  const { deliveryfee: deliveryFee, consumeTax, packageFee, platformPackageFee, smallOrderAmountExtraCharge } = quote
  const amounts = {
    deliveryFee,
    consumeTax,
    packageFee,
    platformPackageFee,
    smallOrderAmountExtraCharge,
    serviceFee,
    tipping: tip,
    ...payment,
  }
  return { journey, lines, quote, bill, code, packet, wallet, amounts }
}

export type WorkedOut = ReturnType<typeof workOut>

/** Works an order out anew, as it stands at a moment, and refuses one that differs. */
export function checkOrder(world: World, user: User, body: OrderSubmitPayload, moment: number) {
  const lines = insistOnLines(world, user, body.orderDishLists)
  const order = workOut(world, user, body, lines, moment)
  insistOnTerms(world, order.journey, lines, body.deliveryTime ?? '', moment)
  insistOnAmounts(body, order.amounts)
  return order
}
