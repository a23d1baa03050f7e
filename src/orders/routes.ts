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

export interface OrderQuery {
  orderTransactionId: number | string
}

/**
 * How an order stands, with all that can be done about it. `type` "monthlyCard" and "seckill" are purchases beside meals;
 * any other is an order of meals or goods. The details below have a page for each kind.
 */
export const orderSummaryPage = definePage<OrderQuery & { type?: string }>({
  path: 'pages/order-detail/to-index',
  title: 'odetail.title',
  refresh: true,
  load: () => import('./summary/SummaryPage.vue'),
})
interface LinkedOrderQuery extends OrderQuery {
  /** Who shared it. */
  shareId?: number | string
  /** Offers to share an order of Mother's Day. */
  mothersday?: string
  /** Every way back is to lead to the orders. */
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

/** What the map has to know of an order. */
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

/** Both show the same map; links know the second one. */
export const trackingMapPage = definePage<{}, void, TrackedOrder>({
  path: 'pages/order/map',
  title: 'titles.trackingMap',
  ownBar: true,
  fixed: true,
  keepsState: true,
  load: () => import('./map/TrackingMapPage.vue'),
})
export const trackingWebMapPage = definePage<{}, void, TrackedOrder>({
  path: 'pages/order/google-map',
  title: 'titles.trackingMap',
  ownBar: true,
  fixed: true,
  keepsState: true,
  load: () => import('./map/TrackingMapPage.vue'),
})

/** Takes the order, by the name that the others have for it. */
export const cancelOrderPage = definePage<{ id: number | string }>({
  path: 'pages/order-detail/cancel',
  title: 'order.cancel',
  load: () => import('./actions/CancelPage.vue'),
})
/** Orders that were delivered have a rider to rate, too. */
export const rateOrderPage = definePage<OrderQuery & { deliveryType?: string }>({
  path: 'pages/order/comment',
  title: 'rest.rating',
  load: () => import('./rating/RateOrderPage.vue'),
})

/** The user's trouble with an order. */
export const requestAfterSalePage = definePage<{ orderId: string }>({
  path: 'child/pages/afterSale/index',
  title: 'titles.requestAfterSale',
  load: () => import('./afterSale/RequestPage.vue'),
})
/** Links may name the order by its number alone. */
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
