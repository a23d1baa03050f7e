import type { CartItem } from '@/app/carts'
import { endpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'

export type DeliveryType = 'DELIVERY_TO_HOME' | 'SELF_PICKUP' | 'send_msg' | 'no_need_delivery'

export interface TimeQuestion {
  userId: number
  /** For a New Year dinner. */
  isAnnualDinner?: 'Y'
  restaurants: (number | string)[]
  dishList: Omit<CartItem, 'lineId'>[]
  deliveryType?: DeliveryType
  /** The day whose times are wanted; the first one unless given. */
  deliveryTime?: string
  locale: string
  /** Where it goes; without an address it is picked up. */
  deliveryAddress?: string
  countryCode: string
  postalCode?: string
  latitude?: number
  longitude?: number
}

export interface DeliveryDay {
  value: string
  /** As people call it. */
  name: string
}

export interface DeliveryTimeSlot {
  value: string
  desc: string
  /** These two go with the order. */
  point?: number | string
  dishPickUpTime?: string
}

/** The days, and the times of one of them: either as a list, or as hours with their minutes. */
export interface DeliveryTimeReply {
  /** Names this answer to who works out the price. */
  transactionId: string
  isNextdayOrder?: Flag
  /** "next_day_order": the day is all there is to choose. */
  orderType?: string
  deliveryTime?: number
  /** Something to know about the times. */
  deliveryTimeExtraRemark?: string
  deliveryDateRange?: DeliveryDay[]
  deliveryTimeRanges?: DeliveryTimeSlot[]
  /** An hour without minutes of its own has all sixty. */
  deliveryTimeInfo?: { hourList: string[]; hourToTimeList: Record<string, string[]> }
  driveToCustomerTime?: number
  restaurantPrepareTime?: number
  restaurantToCustomerDistance?: number
  /** What the user chose before, on any of his phones. */
  cachedDate?: string
  cachedTime?: string
  /** He has to choose by himself. */
  notAutoSelectDate?: boolean
  notAutoSelectTime?: boolean
}

export const getDeliveryTimes = endpoint<TimeQuestion, DeliveryTimeReply>({
  base: 'apiAddress',
  post: 'order/deliverytime',
  asForm: true,
  token: 'header',
  quiet: true,
})

/** Lets the user's other phones know what he chose. */
export const saveChosenTime = endpoint<{
  userId: number
  deliveryType: DeliveryType
  /** Day and time, with a blank between. */
  deliveryTime: string
  orderType: 'takeout_food' | 'shop'
}>({ base: 'apiAddress', get: '/order/deliverytime/manual/choose/cache/save', token: 'header', quiet: true })
