import { endpoint } from '@/app/services/http'
import { oncePerIntent } from '@/app/services/oncePerIntent'

/** A reservation from the older form, which the restaurant has to confirm. */
export interface LegacyReservation {
  id?: number
  /** 2 confirmed, 3 refused. Anything else: the restaurant hasn't answered yet. */
  status?: number | string
  userId: number
  restaurantId: number
  restaurantName: string
  restaurantAddress: string
  restaurantContactNo: string
  restaurantDesc: string
  restaurantImgBrand: string
  reservationPerson: string
  numberOfDiners: string
  mobile: string
  /** 2026-03-05 18:30 */
  dinnerTime: string
  remark: string
  reserveDiscount?: number
}

export interface LegacyBooking {
  userId: number
  messageDetail: { formId?: string; openId: string }
  reservationDetail: LegacyReservation
}

export const submitLegacyReservation = oncePerIntent<LegacyBooking>({
  base: 'apiAddress',
  get: 'order/restaurant/reserve',
  quiet: true,
})

export const getLegacyReservation = endpoint<{ reservationId: string }, LegacyReservation>({
  base: 'apiAddress',
  get: '/order/reservation/info',
  numbers: ['reserveDiscount', 'restaurantId', 'userId'],
  quiet: true,
})
