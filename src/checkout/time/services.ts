import type { CartItem } from '@/app/carts'
import { endpoint, type Reply } from '@/app/services/http'
import type { Flag } from '@/app/shops'

export type DeliveryType = 'DELIVERY_TO_HOME' | 'SELF_PICKUP' | 'send_msg' | 'no_need_delivery'

export interface TimeQuestion {
  userId: number
  /** For a New Year dinner. */
  isAnnualDinner?: 'Y'
  restaurants: (number | string)[]
  dishList: Omit<CartItem, 'lineId'>[]
  deliveryType?: DeliveryType
  /** The day whose times are asked for; the first one unless given. */
  deliveryTime?: string
  locale: string
  /** Without an address the order is picked up. */
  deliveryAddress?: string
  countryCode: string
  postalCode?: string
  latitude?: number
  longitude?: number
}

export interface DeliveryDay {
  value: string
  /** What people call it. */
  name: string
}

interface ListedTime {
  value: string
  /** What people call it. The mall has no names for its times. */
  desc?: string
  /** These two are sent back with the order. */
  point?: number | string
  dishPickUpTime?: string
}

export type DeliveryTimeSlot = ListedTime & { desc: string }

/** The days, and the times of one of them: either as a list, or as hours with their minutes. */
export interface DeliveryTimeReply {
  /** The question for the price refers to it, but not in the mall. */
  transactionId?: string
  isNextdayOrder?: Flag
  /** "next_day_order": the day is all there is to choose. */
  orderType?: string
  deliveryTime?: number
  /** A notice about the times. */
  deliveryTimeExtraRemark?: string
  deliveryDateRange?: DeliveryDay[]
  deliveryTimeRanges?: ListedTime[]
  /** An hour without minutes of its own has all sixty. */
  deliveryTimeInfo?: { hourList?: string[]; hourToTimeList?: Partial<Record<string, string[]>> }
  driveToCustomerTime?: number
  restaurantPrepareTime?: number
  restaurantToCustomerDistance?: number
  /** The user's last choice on any phone. */
  cachedDate?: string
  cachedTime?: string
  /** The user has to choose: nothing is preselected. */
  notAutoSelectDate?: boolean
  notAutoSelectTime?: boolean
}

/** Asks for the times of another day. Without such a function, all days have the same. */
export type AskForDay = (date: string) => Promise<Reply<DeliveryTimeReply | undefined>>

export const timeNumbers = ['driveToCustomerTime', 'restaurantPrepareTime', 'restaurantToCustomerDistance']

export const getDeliveryTimes = endpoint<TimeQuestion, DeliveryTimeReply | undefined>({
  base: 'apiAddress',
  post: 'order/deliverytime',
  numbers: timeNumbers,
  asForm: true,
  token: 'header',
  quiet: true,
})

/** Remembers the user's choice for all their phones. */
export const saveChosenTime = endpoint<{
  userId: number
  deliveryType: DeliveryType
  /** Day and time, with a blank between. */
  deliveryTime: string
  orderType: 'takeout_food' | 'shop'
}>({ base: 'apiAddress', get: '/order/deliverytime/manual/choose/cache/save', token: 'header', quiet: true })
