import { endpoint, listEndpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'
import type { OrderSubmitPayload, OrderSubmitReply } from '@/checkout/order/services'
import type { DeliveryTimeReply } from '@/checkout/time/services'
import type { Dish } from '@/restaurant/services'

/** A cuisine that caters for parties. */
export interface BuffetCuisine {
  cuisine: string
  cuisineImage: string
  /** For each guest, from this amount on. */
  price: number
}

export interface BuffetDish extends Dish {
  subCategoryName?: string
}

export interface BuffetCategory {
  categoryId: number
  categoryName: string
  /** How many of its dishes are chosen. */
  orderDishCount: number
  /** The same in words. */
  orderTips: string
  dishList: BuffetDish[]
}

/** A menu for a party, at one price for each guest. */
export interface BuffetSet {
  name: string
  restaurantId: number
  restaurantName: string
  imgBrand: string
  cuisine: string
  price: number
  minDiners: number
  maxDiners: number
  deliveryFee: number
  haveConsumeTax: Flag
  categoryList: BuffetCategory[]
}

/** A dish that was chosen for a party. */
export interface ChosenDish extends BuffetDish {
  setName: string
  categoryName: string
  restaurantName: string
  /** The chosen option, in words. */
  dishExtra?: string
}

const ofParties = { base: 'apiAddress', quiet: true } as const

export type BuffetTimes = Pick<DeliveryTimeReply, 'deliveryDateRange' | 'deliveryTimeInfo'>

export const getBuffetTimes = endpoint<{ deliveryTime?: string }, BuffetTimes>({
  ...ofParties,
  get: 'order/buffet/deliverytime',
})

/** The cuisines that can be delivered at a time, or all of them if none is given. */
export const getBuffetCuisines = listEndpoint<{ deliveryTime: string }, BuffetCuisine>({
  ...ofParties,
  get: 'order/buffet/category/list/v2',
})

export const getBuffetSets = listEndpoint<{ buffetInfo: BuffetCuisine; deliveryTime: string }, BuffetSet>({
  ...ofParties,
  get: 'order/buffet/dish/list',
})

export interface BuffetOrder extends Omit<OrderSubmitPayload, 'orderDishLists'> {
  orderDishLists: ChosenDish[]
  numberOfDiners: number
  pricePerDiners: number
}

export const submitBuffet = endpoint<BuffetOrder, OrderSubmitReply>({
  ...ofParties,
  post: 'order/submit/buffet',
  asForm: true,
  token: 'header',
})
