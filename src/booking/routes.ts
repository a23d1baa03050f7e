import { definePage } from '@/kit/pages'

export const reserveTablePage = definePage<{ restaurantId: number }>({
  path: 'pages/restaurant/bookingV2', title: 'reservation.reserveTitle', refresh: true,
})
export const reservationDetailPage = definePage({
  path: 'pages/restaurant/booking-detail', title: 'reservation.reserveDetail',
})

export const legacyReserveTablePage = definePage({ path: 'pages/restaurant/booking', title: 'reserve.title' })
export const legacyReservationDetailPage = definePage<{ reservationId: number }>({
  path: 'pages/order-detail/booking', title: 'reserve.detail',
})

export const buffetPage = definePage({ path: 'child/pages/buffet/index', title: 'titles.buffet' })
export const buffetMenuPage = definePage({ path: 'child/pages/buffet/shop', title: 'titles.buffet' })
export const buffetCheckoutPage = definePage({ path: 'child/pages/buffet/order', title: 'cart.title' })
export const buffetOrderDetailPage = definePage({ path: 'pages/order-detail/buffet', title: 'order.detail' })
