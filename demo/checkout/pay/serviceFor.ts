import { isMembership } from '../../orders/orders.ts'
import type { World } from '../../world/world.ts'
import type { Debt } from './debts.ts'

/** What users pay for. Each has services of its own, which don't know the rest. */
export type Service = 'meals' | 'purchases' | 'memberships' | 'vouchers' | 'topUps'

/** Some meals are kept with the purchases, as their record says. */
export function serviceFor({ orders }: World, { orderTransactionId, orderType }: Debt): Service {
  const order = orders.find(orderTransactionId)
  if (!order) return orderType === 'voucher' ? 'vouchers' : 'topUps'
  if (isMembership(order)) return 'memberships'
  return 'showType' in order.record && order.record.showType ? 'purchases' : 'meals'
}
