import type { OrderSubmitPayload, OrderSubmitReply } from '@/checkout/order/services'
import type { User } from '../../account/users.ts'
import { receive } from '../../orders/life/life.ts'
import { awaitPayment } from '../../orders/life/payment.ts'
import { insist } from '../../server/refusal.ts'
import { MINUTE } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'
import { checkOrder } from './checkOrder.ts'
import { dueAt } from './dueAt.ts'
import { recordOf } from './record.ts'

/** So long a time can still be had after it was offered. */
const PATIENCE = 15 * MINUTE

const texts = {
  quote: { en: 'Please look at the price again', zh: '请重新确认价格' },
  ordered: { en: 'This has already been ordered', zh: '该订单已提交，请勿重复下单' },
}

/** Takes an order, one for each quote. Who sends it again, since the answer got lost, gets the same answer. */
export function placeOrder(world: World, user: User, body: OrderSubmitPayload): OrderSubmitReply {
  const { clock, orders, promotionCodes, quotes, timeChoices } = world
  const { userId } = user.info
  const quoted = quotes.get(body.transactionId)
  insist(quoted?.userId === userId, texts.quote)
  if (quoted.order) {
    insist(quoted.order.sent === JSON.stringify(body), texts.ordered)
    return quoted.order.reply
  }

  const moment = Math.max(quoted.at, clock.now() - PATIENCE)
  const order = checkOrder(world, user, body, moment)
  const { amounts, code, lines, packet, wallet } = order
  for (const { sent, stock } of lines) if (stock.goodsStock !== undefined) stock.goodsStock -= sent.dishCount
  if (packet) wallet?.use(packet.userVoucherId)
  if (code) promotionCodes.use(code.name, userId)
  if (quoted.cut) quoted.cut.bargain.isOrdered = true
  timeChoices.forget(userId)

  const record = recordOf(world, order, body)
  const { orderTransactionId, orderSn } = record
  const placed = orders.place({
    userId,
    record,
    countryCode: order.journey.restaurants[0]!.record.countryCode,
    release() {
      for (const { sent, stock } of lines) if (stock.goodsStock !== undefined) stock.goodsStock += sent.dishCount
      if (packet) wallet?.giveBack(packet.userVoucherId)
      if (code) promotionCodes.giveBack(code.name, userId)
      if (quoted.cut) quoted.cut.bargain.isOrdered = false
    },
  })
  wallet?.pay(amounts.walletPayAmount, 'pay', { outTradeNo: orderTransactionId })
  const begin = () => receive(world, placed, dueAt(order.journey, body.deliveryTime ?? '', moment))
  if (record.payStatus || record.payType === 'CASH_PAY') begin()
  else awaitPayment(world, placed, begin)
  quoted.order = {
    sent: JSON.stringify(body),
    reply: { orderTransactionId, orderSn, payAmountOrig: amounts.payAmount },
  }
  return quoted.order.reply
}
