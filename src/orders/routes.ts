import type { OrderRecord } from '@/app/orders'
import { definePage } from '@/kit/pages'

export const ordersPage = definePage({
  path: 'pages/order/index',
  title: 'order.myOrders',
  refresh: true,
  tab: true,
  load: () => import('./current/OrdersPage.vue'),
})
export const orderHistoryPage = definePage({
  path: 'pages/order/history',
  title: 'order.history',
  refresh: true,
  load: () => import('./history/OrderHistoryPage.vue'),
})

interface OrderQuery {
  orderTransactionId: number | string
}

/**
 * The status of an order, and everything that its user can do about it. The types "monthlyCard" and "seckill" are purchases,
 * all others are orders of meals or goods.
 */
export const orderSummaryPage = definePage<OrderQuery & { type?: string }>({
  path: 'pages/order-detail/to-index',
  title: 'odetail.title',
  refresh: true,
  load: () => import('./summary/SummaryPage.vue'),
})
interface LinkedOrderQuery extends OrderQuery {
  /** The user who shared the order. */
  shareId?: number | string
  /** Invites the user to share a Mother's Day order. */
  mothersday?: string
  /** The back button leads to the orders tab. */
  intoWay?: string
}
export const orderDetailPage = definePage<LinkedOrderQuery>({
  path: 'pages/order-detail/index',
  title: 'odetail.title',
  refresh: true,
  load: () => import('./detail/OrderDetailPage.vue'),
})
export const groupOrderDetailPage = definePage<OrderQuery>({
  path: 'pages/order-detail/dev-details',
  title: 'odetail.title',
  refresh: true,
  load: () => import('./detail/GroupOrderPage.vue'),
})
export const foodieCardOrderDetailPage = definePage<OrderQuery>({
  path: 'pages/order-detail/monthlyCard',
  title: 'odetail.title',
  refresh: true,
  load: () => import('./purchases/PurchasePage.vue'),
})
export const flashSaleOrderDetailPage = definePage<OrderQuery>({
  path: 'pages/order-detail/seckillDetail',
  title: 'odetail.title',
  refresh: true,
  load: () => import('./purchases/PurchasePage.vue'),
})

/** The part of an order that the map needs. */
export type TrackedOrder = Pick<
  OrderRecord,
  | 'orderTransactionId'
  | 'orderType'
  | 'deliveryType'
  | 'groupOrder'
  | 'orderStatus'
  | 'orderStatusDesc'
  | 'orderRestaurantList'
  | 'userLat'
  | 'userLng'
  | 'deliveryManLat'
  | 'deliveryManLng'
>

/** Two routes to the same map. Links know the second one. */
export const trackingMapPage = definePage<{}, void, TrackedOrder>({
  path: 'pages/order/map',
  title: 'titles.trackingMap',
  ownBar: true,
  fixed: true,
  keepsState: true,
  needs: { state: 'orderDetail.unknown' },
  load: () => import('./map/TrackingMapPage.vue'),
})
export const trackingWebMapPage = definePage<{}, void, TrackedOrder>({
  path: 'pages/order/google-map',
  title: 'titles.trackingMap',
  ownBar: true,
  fixed: true,
  keepsState: true,
  needs: { state: 'orderDetail.unknown' },
  load: () => import('./map/TrackingMapPage.vue'),
})

/** `id` is the order's `orderTransactionId`. */
export const cancelOrderPage = definePage<{ id: number | string }>({
  path: 'pages/order-detail/cancel',
  title: 'order.cancel',
  needs: { id: 'orderDetail.unknown' },
  load: () => import('./actions/CancelPage.vue'),
})
/** With the delivery type "DELIVERY_TO_HOME" there is a rider to rate, too. */
export const rateOrderPage = definePage<OrderQuery & { deliveryType?: string }>({
  path: 'pages/order/comment',
  title: 'rest.rating',
  load: () => import('./rating/RateOrderPage.vue'),
})

export const requestAfterSalePage = definePage<{ orderId: string }>({
  path: 'child/pages/afterSale/index',
  title: 'titles.requestAfterSale',
  load: () => import('./afterSale/RequestPage.vue'),
})
/** Some links know only the order's number, `orderSn`. */
export const afterSaleDetailPage = definePage<{ orderId: string; aftersaleOrderId: number; orderSn?: string }>({
  path: 'child/pages/afterSale/detail',
  title: 'titles.afterSaleDetail',
  refresh: true,
  load: () => import('./afterSale/DetailPage.vue'),
})

export const helpCentrePage = definePage({
  path: 'issue/pages/hotIssue',
  title: 'issue.service',
  load: () => import('./help/HelpCentrePage.vue'),
})
export const commonQuestionsPage = definePage<{ categoryId?: number }>({
  path: 'issue/pages/commonIssue',
  title: 'issue.frequentQ',
  load: () => import('./help/CommonQuestionsPage.vue'),
})
