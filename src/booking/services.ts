import { endpoint } from '@/app/http'

type Weekday = 'sunday' | 'monday' | 'tuesday' | 'wednesday' | 'thursday' | 'friday' | 'saturday'

/** The days of the week on which a restaurant takes reservations. */
export type ReserveWeekdays = Record<Weekday, boolean>

export interface ReserveSlot {
  time: { hour: number; minute: number }
  /** Per cent off. */
  discount: number
}

export interface ReservationSubmitPayload {
  people: number
  mobile: string
  email: string
  customerName: string
  /** The dial code, with its plus. */
  countryNum: string
  language: 'en' | 'zh-CN' | 'vn'
  /** The date as the form shows it. */
  showDate: string
  /** In Chinese, whatever the language. */
  weekDay: string
  /** 2026-03-05 */
  date: string
  /** 18:30 */
  time: string
  discount: number
  /** Dial code and number in one. */
  phone: string
  restaurantId: number | string
  restaurantLogo: string
  restaurantName: string
  restaurantScore?: number
  /** The first of its cuisines. */
  restaurantType?: string
  remark: string
}

export interface ReservationDetail {
  /** 1 booked, 2 cancelled. */
  reservationStatus: number
  username: string
  /** What the guest shows at the restaurant. */
  reservationCode: string
  date: string
  /** Begins with hour and minute: 18:30:00 */
  time: string
  people: number
  discount: number
  email: string
  phone: string
  remark: string
}

export interface ReservationChangePayload {
  reservationId: string
  date: string
  time: string
  people: number
  discount: number
  remark: string
}

export interface RemarkPhrase {
  zh?: string
  en?: string
  vn?: string
}

export const getCanReservationWeek = endpoint<{ restaurantId: number | string }, ReserveWeekdays>({
  base: 'hostName', get: 'divudodu/api/saas/customer/reservation/getRestaurantReserveWeekday',
})

export const getCanReservationTimeRange = endpoint<{ date: string; restaurantId: number | string }, ReserveSlot[]>({
  base: 'hostName', get: 'divudodu/api/saas/customer/reservation/listRestaurantReserveLimitAndDiscount',
})

export const getReservationDetail = endpoint<{ reservationId: string }, ReservationDetail>({
  base: 'hostName', get: 'divudodu/api/saas/customer/reservation/getReservationDetail', loading: 'common.loading',
})

export const cancelReservation = endpoint<{ reservationId: string }>({
  base: 'hostName', get: 'divudodu/api/saas/customer/reservation/cancelReservation', loading: 'common.loading',
})

/** Answers the id of the new reservation. */
export const submitReservation = endpoint<ReservationSubmitPayload, string>({
  base: 'hostName', post: 'divudodu/api/saas/customer/reservation/submitReservation', loading: 'common.waiting',
})

export const editReservation = endpoint<ReservationChangePayload>({
  base: 'hostName', post: 'divudodu/api/saas/customer/reservation/changeReservation', loading: 'common.waiting',
})

/** Each text is a `RemarkPhrase` as JSON, with one more character before and after it. */
export const fetchRemarkQuicklyInputOptions = endpoint<{}, string[]>({
  base: 'hostName', get: 'divudodu/api/saas/customer/reservation/listReservationRemarkPhrase',
  loading: 'common.loading',
})
