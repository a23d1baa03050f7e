import { mapAnswers } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'
import { oncePerIntent } from '@/app/services/oncePerIntent'

type Weekday = 'sunday' | 'monday' | 'tuesday' | 'wednesday' | 'thursday' | 'friday' | 'saturday'

/** The days of the week on which a restaurant takes reservations. */
export type ReservableWeekdays = Partial<Record<Weekday, boolean>>

export interface ReservationSlot {
  time: { hour: number; minute: number }
  /** Per cent off. */
  discount?: number
}

export interface ReservationRequest {
  people: number
  mobile: string
  email: string
  customerName: string
  /** The dial code, with its plus. */
  countryNum: string
  language: 'en' | 'zh-CN' | 'vn'
  /** The date in the words of the form. */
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

export interface Reservation {
  /** 1 booked, 2 cancelled. */
  reservationStatus: number
  username: string
  /** What the guest shows at the restaurant. */
  reservationCode: string
  date: string
  /** 18:30 */
  time: string
  people: number
  /** Per cent off. */
  discount: number
  email: string
  phone: string
  remark: string
}

/** The services write the time with its seconds, and leave out what is empty. */
const readReservation = (found: Reservation): Reservation =>
  found && { ...found, time: found.time.slice(0, 5), discount: found.discount ?? 0, remark: found.remark ?? '' }

export interface ReservationChange {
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

export const getReservableWeekdays = mapAnswers(
  endpoint<{ restaurantId: number | string }, ReservableWeekdays | undefined>({
    base: 'hostName',
    get: 'divudodu/api/saas/customer/reservation/getRestaurantReserveWeekday',
  }),
  (weekdays = {}) => weekdays,
)

export const getReservationSlots = listEndpoint<{ date: string; restaurantId: number | string }, ReservationSlot>({
  base: 'hostName',
  get: 'divudodu/api/saas/customer/reservation/listRestaurantReserveLimitAndDiscount',
  numbers: ['discount', 'hour', 'minute'],
})

export const getReservation = mapAnswers(
  endpoint<{ reservationId: string }, Reservation>({
    base: 'hostName',
    get: 'divudodu/api/saas/customer/reservation/getReservationDetail',
    numbers: ['discount', 'people', 'reservationStatus'],
    quiet: true,
  }),
  readReservation,
)

export const cancelReservation = endpoint<{ reservationId: string }>({
  base: 'hostName',
  get: 'divudodu/api/saas/customer/reservation/cancelReservation',
  quiet: true,
  loading: 'common.loading',
})

/** Answers the id of the new reservation. */
export const submitReservation = oncePerIntent<ReservationRequest, string>({
  base: 'hostName',
  post: 'divudodu/api/saas/customer/reservation/submitReservation',
  quiet: true,
  loading: 'common.waiting',
})

export const changeReservation = endpoint<ReservationChange>({
  base: 'hostName',
  post: 'divudodu/api/saas/customer/reservation/changeReservation',
  quiet: true,
  loading: 'common.waiting',
})

/** Each text is a `RemarkPhrase` as JSON between two extra characters. */
export const getRemarkPhrases = listEndpoint<{}, string>({
  base: 'hostName',
  get: 'divudodu/api/saas/customer/reservation/listReservationRemarkPhrase',
  badCodes: [],
  loading: 'common.loading',
})
