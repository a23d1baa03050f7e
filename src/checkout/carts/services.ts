import type { CartItem } from '@/app/carts'
import { endpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'

/** A cart as it is sent to be checked. */
export interface AskedCart {
  key: string
  restaurantName: string
  restaurantId: number
  /** "shop" for one of the mall. */
  type?: string
  /** The area, where several restaurants deliver together. */
  area?: number
  shopCart: Omit<CartItem, 'lineId'>[]
}

/** The answer: the lines that can be ordered, and the present state of the shop. */
export interface ValidCart extends AskedCart {
  /** A promotion as JSON. */
  promotion?: string
  businessMode?: string
  supportTakeout?: Flag
  inBusiness?: Flag
  canEnjoyInRestaurant?: 0 | 1
  selfPickupLabel?: string
  newYearDinnerDeliverySwitch?: Flag
}

/** A line that can't be ordered any more. */
export interface InvalidLine {
  dishId: number
  dishName: string
  image: string
  dishExtra?: string
  reason?: string
}

export const validateCarts = endpoint<
  AskedCart[],
  { availableList?: ValidCart[]; unAvailableList?: { key?: string; shopCart: InvalidLine[] }[] }
>({ base: 'apiAddress', post: 'shopcart/validate', token: 'header', quiet: true })
