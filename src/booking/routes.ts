import { definePage } from '@/kit/pages'

export const reserveTablePage = definePage<{ restaurantId: number }>({
  path: 'pages/restaurant/bookingV2',
  title: 'reservation.reserveTitle',
  refresh: true,
  needs: { restaurantId: 'app.pageUnknown' },
  load: () => import('./table/ReserveTablePage.vue'),
})
export const reservationDetailPage = definePage<{ reservationId: string; restaurantId?: number }>({
  path: 'pages/restaurant/booking-detail',
  title: 'reservation.reserveDetail',
  needs: { reservationId: 'app.pageUnknown' },
  load: () => import('./reservation/ReservationPage.vue'),
})

/** The older form. Shared links still open it. */
export const legacyReserveTablePage = definePage<{ restaurantId: number }>({
  path: 'pages/restaurant/booking',
  title: 'reserve.title',
  needs: { restaurantId: 'app.pageUnknown' },
  load: () => import('./legacy/LegacyReserveTablePage.vue'),
})
export const legacyReservationDetailPage = definePage<{ reservationId: number | string }>({
  path: 'pages/order-detail/booking',
  title: 'reserve.detail',
  needs: { reservationId: 'app.pageUnknown' },
  load: () => import('./legacy/LegacyReservationPage.vue'),
})

/** A set menu for a party: first the time and the cuisine, then the dishes. */
export const buffetPage = definePage<{ shareId?: number }>({
  path: 'child/pages/buffet/index',
  title: 'titles.buffet',
  load: () => import('./buffet/BuffetPage.vue'),
})
export const buffetMenuPage = definePage({
  path: 'child/pages/buffet/shop',
  title: 'titles.buffet',
  load: () => import('./buffet/BuffetMenuPage.vue'),
})
export const buffetCheckoutPage = definePage({
  path: 'child/pages/buffet/order',
  title: 'cart.title',
  bar: 'plain',
  load: () => import('./buffet/BuffetCheckoutPage.vue'),
})
export const buffetOrderDetailPage = definePage<{ orderTransactionId: number | string }>({
  path: 'pages/order-detail/buffet',
  title: 'order.detail',
  refresh: true,
  load: () => import('@/orders/detail/OrderDetailPage.vue'),
})
