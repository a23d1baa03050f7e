import { definePage } from '@/kit/pages'

export const ordersPage = definePage({
  path: 'pages/order/index', title: 'order.myOrders', refresh: true, tab: true,
  load: () => import('./OrdersPage.vue'),
})
export const orderHistoryPage = definePage({ path: 'pages/order/history', title: 'order.history', refresh: true })

export interface OrderQuery { orderTransactionId: number | string }

/** What was ordered, with all that can be done about it. The other details have a page for each kind of order. */
export const orderSummaryPage = definePage<OrderQuery & { type: string }>({
  path: 'pages/order-detail/to-index', title: 'odetail.title', refresh: true,
})
/** Takes who shared it, too. */
export const orderDetailPage = definePage<OrderQuery & { shareId?: number }>({
  path: 'pages/order-detail/index', title: 'odetail.title', refresh: true,
})
export const groupOrderDetailPage = definePage<OrderQuery>({
  path: 'pages/order-detail/dev-details', title: 'odetail.title', refresh: true,
})
export const foodieCardOrderDetailPage = definePage<OrderQuery>({
  path: 'pages/order-detail/monthlyCard', title: 'odetail.title', refresh: true,
})
export const flashSaleOrderDetailPage = definePage<OrderQuery>({
  path: 'pages/order-detail/seckillDetail', title: 'odetail.title', refresh: true,
})

export const trackingMapPage = definePage({ path: 'pages/order/map', title: 'titles.trackingMap', ownBar: true })
export const trackingWebMapPage = definePage({
  path: 'pages/order/google-map', title: 'titles.trackingMap', ownBar: true,
})

/** Takes the order, by the name that the others have for it. */
export const cancelOrderPage = definePage<{ id: number | string }>({
  path: 'pages/order-detail/cancel', title: 'order.cancel',
})
/** Orders that were delivered have a rider to rate, too. */
export const rateOrderPage = definePage<OrderQuery & { deliveryType?: 'DELIVERY_TO_HOME' | 'SELF_PICKUP' }>({
  path: 'pages/order/comment', title: 'rest.rating',
})

export const requestAfterSalePage = definePage({
  path: 'child/pages/afterSale/index', title: 'titles.requestAfterSale',
})
export const afterSaleDetailPage = definePage({
  path: 'child/pages/afterSale/detail', title: 'titles.afterSaleDetail', refresh: true,
})

export const helpCentrePage = definePage({ path: 'issue/pages/hotIssue', title: 'issue.service', ownBar: true })
export const commonQuestionsPage = definePage<{ categoryId?: number }>({
  path: 'issue/pages/commonIssue', title: 'issue.frequentQ', ownBar: true,
})
