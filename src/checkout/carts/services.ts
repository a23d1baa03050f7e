import type { CartItem } from '@/app/carts'
import { mapAnswers } from '@/app/services/answers'
import { endpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'
import { lineNumbers } from '../order/services'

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
  dishExtra: string
  reason?: string
}

interface CheckedCarts {
  availableList?: ValidCart[]
  unAvailableList?: { key?: string; shopCart: InvalidLine[] }[]
}

/** Fills in what is missing where it is empty, so that the lines can be compared with those on the device. */
const readCarts = <Cart extends { shopCart: Pick<InvalidLine, 'dishId' | 'dishExtra'>[] }>(carts: Cart[] = []) =>
  carts.map((cart): Cart => ({
    ...cart,
    shopCart: (cart.shopCart ?? []).map((line) => ({ ...line, dishExtra: line.dishExtra ?? '' })),
  }))

export const validateCarts = mapAnswers(
  endpoint<AskedCart[], CheckedCarts | undefined>({
    base: 'apiAddress',
    post: 'shopcart/validate',
    numbers: [...lineNumbers, 'canEnjoyInRestaurant'],
    token: 'header',
    quiet: true,
  }),
  ({ availableList, unAvailableList }: CheckedCarts = {}) => ({
    availableList: readCarts(availableList),
    unAvailableList: readCarts(unAvailableList),
  }),
)
