import type { OrderRecord } from '@/app/orders'
import type { OrderSubmitReply } from '@/checkout/order/services'
import type { User } from '../../account/users.ts'
import { receive } from '../../orders/life/life.ts'
import { awaitPayment } from '../../orders/life/payment.ts'
import { insist } from '../../server/refusal.ts'
import { MINUTE } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'
import type { Bargain } from '../bargain/bargains.ts'
import type { SentOrder } from '../lines.ts'
import { quoteIdOf } from '../price/quote.ts'
import { checkOrder, type BilledOrder } from './checkOrder.ts'
import { dueAt } from './dueAt.ts'
import { recordOf } from './record.ts'

/** How long an offered time can still be ordered. */
const TIME_TO_ORDER = 15 * MINUTE

const texts = {
  quote: { en: 'Please look at the price again', zh: '请重新确认价格' },
  ordered: { en: 'This has already been ordered', zh: '该订单已提交，请勿重复下单' },
}

interface Details {
  /** The moment whose times and prices count. */
  moment: number
  /** The bargain that lowered the delivery fee. */
  bargain?: Bargain
  /** The group order that it is. It keeps its id. */
  groupId?: number
}

/** Accepts an order that was checked: uses up stock, red packet and code, and waits for the payment. */
export function acceptOrder(
  world: World,
  { info: { userId } }: User,
  order: BilledOrder,
  body: SentOrder,
  { bargain, groupId, moment }: Details,
): OrderSubmitReply {
  const { amounts, code, journey, lines, packet, wallet } = order
  const { orders, promotionCodes } = world
  for (const { sent, stock } of lines) if (stock.goodsStock !== undefined) stock.goodsStock -= sent.dishCount
  if (packet) wallet?.use(packet.userVoucherId)
  if (code) promotionCodes.use(code.name, userId)
  if (bargain) bargain.isOrdered = true

  const record = recordOf(world, order, body, { orderTransactionId: groupId?.toString() })
  const { orderTransactionId, orderSn } = record
  const placed = orders.place<OrderRecord>({
    userId,
    record,
    countryCode: journey.restaurants[0]!.record.countryCode,
    release() {
      for (const { sent, stock } of lines) if (stock.goodsStock !== undefined) stock.goodsStock += sent.dishCount
      if (packet) wallet?.giveBack(packet.userVoucherId)
      if (code) promotionCodes.giveBack(code.name, userId)
      if (bargain) bargain.isOrdered = false
    },
  })
  wallet?.pay(amounts.walletPayAmount, 'pay', { outTradeNo: orderTransactionId })
  const sendToKitchen = () => receive(world, placed, dueAt(journey, body.deliveryTime ?? '', moment))
  if (record.payStatus || record.payType === 'CASH_PAY') sendToKitchen()
  else awaitPayment(world, placed, sendToKitchen)
  return { orderTransactionId, orderSn, payAmountOrig: amounts.payAmount }
}

/** Takes one order for each quote. The same order sent again, after a lost answer, gets the same answer. */
export function placeOrder(world: World, user: User, body: SentOrder, groupId?: number) {
  const { clock, quotes, timeChoices } = world
  const { userId } = user.info
  const quoted = quotes.get(quoteIdOf(userId, body))
  insist(quoted?.userId === userId && quoted.groupId === groupId, texts.quote)
  if (quoted.order) {
    insist(quoted.order.sent === JSON.stringify(body), texts.ordered)
    return quoted.order.reply
  }

  const moment = Math.max(quoted.at, clock.now() - TIME_TO_ORDER)
  const order = checkOrder(world, user, body, moment, quoted.kind)
  const reply = acceptOrder(world, user, order, body, { bargain: quoted.cut?.bargain, groupId, moment })
  timeChoices.forget(userId)
  quoted.order = { sent: JSON.stringify(body), reply }
  return reply
}
