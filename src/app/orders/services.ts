import { endpoint } from '../services/http'
import { answersOrder, answersOrders } from './readOrder'
import type { OrderEntry, OrderRecord, PastEntry, Purchase, VoucherOrder } from './records'

/** Who looks for his food, or has changed his mind, wants to know soon how things stand. */
export const urgent = { base: 'apiAddress', quiet: true, patience: 15_000 } as const

/** The user's orders that are under way, and those that were until a moment ago. */
export const getCurrentOrders = answersOrders(
  endpoint<{ userId: number; locale: string }, OrderEntry[]>({
    ...urgent,
    get: 'order/incomplete',
  }),
)

/** Orders of the last three months, page by page from 0. */
export const getPastOrders = answersOrders(
  endpoint<{ userId: number; pageNum: number; locale: string }, PastEntry[]>({
    base: 'apiAddress',
    get: 'order/last3month',
    quiet: true,
  }),
)

export interface OrderQuestion {
  orderTransactionId: string
  locale: string
  platform: string
}

/** An order with all that is known of it. */
export const getOrder = answersOrder(endpoint<OrderQuestion, OrderRecord>({ ...urgent, get: 'order/detail' }))

/** The same for what was bought beside meals. */
export const getPurchase = answersOrder(
  endpoint<Omit<OrderQuestion, 'platform'>, Purchase>({
    ...urgent,
    get: 'unified/order/detail',
  }),
)

/** And for memberships: "0" to be paid, "1" paid, all others cancelled. */
export const getMembershipOrder = endpoint<{ orderTransactionId: string }, { payStatus: string }>({
  base: 'hostName',
  get: 'divudodu/api/memberCard/orderDetail',
  quiet: true,
})

/** And for vouchers. */
export const getVoucherOrder = endpoint<OrderQuestion, VoucherOrder>({
  ...urgent,
  get: 'order/restaurant/vip/getRestCouponOrderSum',
})
