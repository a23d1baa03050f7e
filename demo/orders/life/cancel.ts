import type { OrderRecord, Purchase } from '@/app/orders'
import { CANCELLED } from '../../../src/app/orders/records.ts'
import type { Text } from '../../server/language.ts'
import type { World } from '../../world/world.ts'
import { type Bought, eatersOf, type Meal, type Recorded } from '../orders.ts'

/** Why an order was cancelled. */
export const reasons = {
  user: { en: 'You cancelled this order', zh: '您已取消订单' },
  unpaid: { en: 'Cancelled, as nobody paid in time', zh: '超时未付款，已取消' },
  replaced: { en: 'Cancelled, as you ordered it again', zh: '您已重新下单，此单已取消' },
  paidLate: { en: 'Cancelled, your money is back', zh: '已取消，款项已退回' },
  restaurant: { en: "The restaurant couldn't take it", zh: '商家无法接单，已取消' },
}

type Change = Partial<Recorded<OrderRecord | Purchase>>

/** What a cancelled order says about its money. `payStatus` 1 means that it is back in the wallet. */
const moneyReturned = (hasWallet: boolean): Change =>
  hasWallet
    ? { payStatus: 1, orderTips: '' }
    : { payStatus: 0, orderTips: { en: 'Your money goes back the way you paid', zh: '款项将原路退回' } }

/** Cancels an order and gives back everything that it used. A second call does nothing. */
export function cancel(world: World, order: Meal | Bought, orderStatusDesc: Text, at = world.clock.now()) {
  const { countryCode, record, userId } = order
  if (record.orderStatus >= 9) return
  const { orderTransactionId: outTradeNo, payAmountOrig, payStatus, walletPayAmount } = record
  const wallet = world.wallets.in(countryCode, userId)
  const about = { outTradeNo, remark: orderStatusDesc }
  wallet?.receive(walletPayAmount, 'refund', about)
  if (payStatus) wallet?.receive(payAmountOrig, 'refund', { ...about, canRequestRefund: true })
  order.release?.()

  const orderTips = walletPayAmount ? { en: 'What your wallet paid is back in it', zh: '余额支付的部分已退回' } : ''
  const change: Change = { orderStatus: CANCELLED, orderStatusDesc, orderTips, canCancel: 'N' }
  Object.assign(record, change, payStatus && moneyReturned(Boolean(wallet)))
  order.endedAt = at
  const debt = world.debts.all.get(outTradeNo)
  if (debt) world.debts.cancel(debt)
  for (const eater of eatersOf(order)) world.sockets.push(eater)
}

/** Marks a cancelled order whose money came too late and went back. */
export function markPaidLate({ wallets }: World, { countryCode, record, userId }: Meal | Bought) {
  const hasWallet = Boolean(wallets.in(countryCode, userId))
  record.orderStatusDesc = reasons.paidLate
  Object.assign(record, moneyReturned(hasWallet))
}
