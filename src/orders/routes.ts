import { definePage } from '@/kit/pages'

export const ordersPage = definePage({
  path: 'pages/order/index', title: 'order.myOrders', refresh: true, tab: true,
  load: () => import('./OrdersPage.vue'),
})
export const orderHistoryPage = definePage({ path: 'pages/order/history', title: 'order.history', refresh: true })

export const orderSummaryPage = definePage({
  path: 'pages/order-detail/to-index', title: 'odetail.title', refresh: true,
})
export const orderDetailPage = definePage({ path: 'pages/order-detail/index', title: 'odetail.title', refresh: true })
export const groupOrderDetailPage = definePage({
  path: 'pages/order-detail/dev-details', title: 'odetail.title', refresh: true,
})
export const foodieCardOrderDetailPage = definePage({
  path: 'pages/order-detail/monthlyCard', title: 'odetail.title', refresh: true,
})
export const flashSaleOrderDetailPage = definePage({
  path: 'pages/order-detail/seckillDetail', title: 'odetail.title', refresh: true,
})

export const trackingMapPage = definePage({ path: 'pages/order/map', title: 'titles.trackingMap', ownBar: true })
export const trackingWebMapPage = definePage({
  path: 'pages/order/google-map', title: 'titles.trackingMap', ownBar: true,
})

export const cancelOrderPage = definePage({ path: 'pages/order-detail/cancel', title: 'order.cancel' })
export const rateOrderPage = definePage({ path: 'pages/order/comment', title: 'rest.rating' })

export const requestAfterSalePage = definePage({
  path: 'child/pages/afterSale/index', title: 'titles.requestAfterSale',
})
export const afterSaleDetailPage = definePage({
  path: 'child/pages/afterSale/detail', title: 'titles.afterSaleDetail', refresh: true,
})

export const helpCentrePage = definePage({ path: 'issue/pages/hotIssue', title: 'issue.service', ownBar: true })
export const commonQuestionsPage = definePage({
  path: 'issue/pages/commonIssue', title: 'issue.frequentQ', ownBar: true,
})
