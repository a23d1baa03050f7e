import type { OrderRecord } from '@/app/orders'
import type { OrderSubmitPayload, OrderSubmitReply } from '@/checkout/order/services'
import type { User } from '../../account/users.ts'
import { insist } from '../../server/refusal.ts'
import { timeIn } from '../../world/catalogue/hours.ts'
import { currencyIn } from '../../world/settings.ts'
import type { World } from '../../world/world.ts'
import { toCents } from '../money.ts'
import { type CheckedOrder, checkOrder } from './checkOrder.ts'
import { recordOf } from './record.ts'
import { stages } from './stages.ts'

/** So long, in milliseconds, a time can still be had after it was offered. */
const PATIENCE = 15 * 60_000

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

  const order = checkOrder(world, user, body, Math.max(quoted.at, clock.now() - PATIENCE))
  const { amounts, code, lines, packet, wallet } = order
  for (const { sent, stock } of lines) if (stock.goodsStock !== undefined) stock.goodsStock -= sent.dishCount
  if (packet) wallet?.use(packet.userVoucherId)
  if (code) promotionCodes.use(code.name, userId)
  timeChoices.forget(userId)

  const record = recordOf(world, order, body)
  orders.place({ userId, record })
  wallet?.pay(amounts.walletPayAmount, 'pay', { outTradeNo: record.orderTransactionId })
  if (record.orderStatus === stages.unpaid.orderStatus) awaitPayment(world, user, order, record)
  const { orderTransactionId, orderSn } = record
  quoted.order = {
    sent: JSON.stringify(body), reply: { orderTransactionId, orderSn, payAmountOrig: amounts.payAmount },
  }
  return quoted.order.reply
}

/** The restaurant gets the order with its money. Where that doesn't come, all that the order took goes back. */
function awaitPayment(world: World, { info: { userId } }: User, order: CheckedOrder, record: OrderRecord) {
  const { clock, countries, debts, promotionCodes } = world
  const { amounts, code, journey, lines, packet, wallet } = order
  const { countryCode } = journey.restaurants[0]!.record
  const { orderTransactionId, orderSn, orderType, deliveryTime } = record
  debts.open({
    orderTransactionId, orderSn, orderType, userId, countryCode, deliveryTime,
    amount: amounts.payAmount,
    currencySign: currencyIn(countryCode, countries),
    settle(payType) {
      Object.assign(record, stages.received, {
        payStatus: 1, payType, payTime: timeIn(countryCode, clock.now()).toLocaleString('sv'),
      })
      if (payType !== 'WALLET_PAY') return
      record.walletPayAmount = toCents(record.walletPayAmount + record.payAmountOrig)
      record.payAmountOrig = 0
    },
    drop() {
      Object.assign(record, stages.expired)
      for (const { sent, stock } of lines) if (stock.goodsStock !== undefined) stock.goodsStock += sent.dishCount
      wallet?.receive(amounts.walletPayAmount, 'refund', {
        outTradeNo: orderTransactionId, remark: stages.expired.orderStatusDesc,
      })
      if (packet) wallet?.giveBack(packet.userVoucherId)
      if (code) promotionCodes.giveBack(code.name, userId)
    },
    returnLate: () => void Object.assign(record, stages.returned),
  })
}
