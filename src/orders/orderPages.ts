import type { OrderRecord, Purchase } from '@/app/orders'
import { buffetOrderDetailPage } from '@/booking/routes'
import { open } from '@/kit/pages'
import { isBuffet, isPickedUp } from './orderModel'
import { flashSaleOrderDetailPage, foodieCardOrderDetailPage, groupOrderDetailPage, orderDetailPage } from './routes'

/** The page with all that was ordered. The leader of a group sees who had what. */
export function detailPageOf(order: OrderRecord | Purchase) {
  if ('orderItemList' in order) {
    return order.orderType === 'seckillProduct' ? flashSaleOrderDetailPage : foodieCardOrderDetailPage
  }
  if (isBuffet(order)) return buffetOrderDetailPage
  return order.groupOrder === 'Y' ? groupOrderDetailPage : orderDetailPage
}

export const openDetail = (order: OrderRecord | Purchase) =>
  open(detailPageOf(order), { orderTransactionId: order.orderTransactionId })

/** What links to the summary call a pickup. It doesn't make the order a buffet: ask `isBuffet` for that. */
const PICKUP_IN_LINKS = 'buffet'

function typeInLinks(order: OrderRecord | Purchase) {
  if ('orderItemList' in order) return order.orderType === 'seckillProduct' ? 'seckill' : 'monthlyCard'
  if (isPickedUp(order)) return PICKUP_IN_LINKS
  return order.groupOrder === 'Y' ? 'group' : 'mixed'
}

/** What the summary page takes for an order. */
export const summaryQueryOf = (order: OrderRecord | Purchase) => ({
  orderTransactionId: order.orderTransactionId,
  type: typeInLinks(order),
})
