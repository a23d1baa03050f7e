import type { OrderRecord } from '@/app/orders'

type Stage = Pick<OrderRecord, 'orderStatus' | 'orderStatusDesc'> & Partial<OrderRecord>

/** Where an order stands, up to the restaurant. The texts hold both languages. */
export const stages = {
  unpaid: { orderStatus: 0, orderStatusDesc: 'Waiting for your payment 待付款' },
  received: { orderStatus: 2, orderStatusDesc: 'The restaurant has your order 商家已接单' },
  expired: { orderStatus: 10, orderStatusDesc: 'Cancelled, as nobody paid in time 超时未付款，已取消' },
  returned: { orderStatus: 10, payStatus: 1, orderStatusDesc: 'Cancelled, your money is back 已取消，款项已退回' },
} satisfies Record<string, Stage>
