import type { OrderRecord, Purchase } from '@/app/orders'
import { buffetOrderDetailPage } from '@/booking/routes'
import { open } from '@/kit/pages'
import { flashSaleOrderDetailPage, foodieCardOrderDetailPage, groupOrderDetailPage, orderDetailPage } from './routes'

/** The page with all that was ordered. The leader of a group sees who had what. */
export function detailPageOf(order: OrderRecord | Purchase) {
  if ('orderItemList' in order) {
    return order.orderType === 'seckillProduct' ? flashSaleOrderDetailPage : foodieCardOrderDetailPage
  }
  // As long as catering has no page, that of all others shows what was ordered.
  if (order.orderType === 'buffet' && buffetOrderDetailPage.load) return buffetOrderDetailPage
  return order.groupOrder === 'Y' ? groupOrderDetailPage : orderDetailPage
}

export const openDetail = (order: OrderRecord | Purchase) =>
  open(detailPageOf(order), { orderTransactionId: order.orderTransactionId })
