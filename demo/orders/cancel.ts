import type { World } from '../world/world.ts'
import type { Bought, Meal } from './orders.ts'

/** Why nobody gets an order, in both languages. */
export const reasons = {
  user: 'You cancelled it 您已取消订单',
  unpaid: 'Cancelled, as nobody paid in time 超时未付款，已取消',
  paidLate: 'Cancelled, your money is back 已取消，款项已退回',
  restaurant: 'The restaurant couldn\'t take it 商家无法接单，已取消',
}

/** Ends an order that nobody gets. All that it took goes back, once; abroad, where nobody has a wallet, as it was paid. */
export function cancel(world: World, order: Meal | Bought, orderStatusDesc: string) {
  const { countryCode, record, userId } = order
  if (record.orderStatus >= 9) return
  const { orderTransactionId: outTradeNo, payAmountOrig, payStatus, walletPayAmount } = record
  const wallet = world.wallets.in(countryCode, userId)
  wallet?.receive(walletPayAmount, 'refund', { outTradeNo, remark: orderStatusDesc })
  if (payStatus) wallet?.receive(payAmountOrig, 'refund', { outTradeNo, remark: orderStatusDesc, canRequestRefund: true })
  order.release?.()

  Object.assign(record, { orderStatus: 10, orderStatusDesc, payStatus: wallet ? payStatus : 0, canCancel: 'N' })
  order.endedAt = world.clock.now()
  const debt = world.debts.all.get(outTradeNo)
  if (debt) world.debts.cancel(debt)
  world.sockets.push(userId)
}
