import { mapAnswers } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'
import type { OrderSubmitPayload, OrderSubmitReply } from '@/checkout/order/services'
import type { DeliveryTimeReply } from '@/checkout/time/services'

/** A cuisine that caters for parties. */
export interface BuffetCuisine {
  cuisine: string
  cuisineImage: string
  /** For each guest, from this amount on. */
  price: number
}

/** The services' own record, which has more fields. The order sends it back as it came. */
export interface BuffetDish {
  dishId: number
  dishName: string
  dishThumbs: string
  subCategoryName?: string
  /** The user chooses one of them. */
  detailList?: { detailName: string }[]
}

export interface BuffetCategory {
  categoryId: number
  categoryName: string
  /** How many of its dishes are chosen. */
  orderDishCount: number
  /** `orderDishCount` in words. */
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
  categoryId: number
  categoryName: string
  restaurantId: number
  restaurantName: string
  /** The chosen option, in words. */
  dishExtra?: string
}

const ofParties = { base: 'apiAddress', quiet: true } as const

export type BuffetTimes = Pick<DeliveryTimeReply, 'deliveryDateRange' | 'deliveryTimeInfo'>

/** Hours without minutes of their own have these. */
const usualMinutes = ['00', '30']

function readTimes({ deliveryTimeInfo = {}, ...days }: BuffetTimes = {}): BuffetTimes {
  const { hourList = [], hourToTimeList = {} } = deliveryTimeInfo
  const minutes = hourList.map((hour) => [hour, hourToTimeList[hour] ?? usualMinutes])
  return { ...days, deliveryTimeInfo: { hourList, hourToTimeList: Object.fromEntries(minutes) } }
}

export const getBuffetTimes = mapAnswers(
  endpoint<{ deliveryTime?: string }, BuffetTimes>({ ...ofParties, get: 'order/buffet/deliverytime' }),
  readTimes,
)

/** The cuisines that can be delivered at a time, or all of them if none is given. */
export const getBuffetCuisines = listEndpoint<{ deliveryTime: string }, BuffetCuisine>({
  ...ofParties,
  get: 'order/buffet/category/list/v2',
  numbers: ['price'],
})

/** Menus without dishes can't be ordered. */
const readSets = (sets: BuffetSet[]) =>
  sets
    .map((set) => ({ ...set, categoryList: set.categoryList?.filter(({ dishList }) => dishList) ?? [] }))
    .filter(({ categoryList }) => categoryList.length)

export const getBuffetSets = mapAnswers(
  listEndpoint<{ buffetInfo: BuffetCuisine; deliveryTime: string }, BuffetSet>({
    ...ofParties,
    get: 'order/buffet/dish/list',
    numbers: [
      'dishId',
      'categoryId',
      'deliveryFee',
      'maxDiners',
      'minDiners',
      'orderDishCount',
      'price',
      'restaurantId',
    ],
  }),
  readSets,
)

/** What only the orders of parties send, or send in another way than others. */
export interface PartyFields extends Pick<OrderSubmitPayload, 'driverRemark' | 'orderRemark'> {
  /** Through which entry the user came to order, and when. */
  orderFrom?: { name: string; time: number }
  orderDishLists: ChosenDish[]
  numberOfDiners: number
  pricePerDiners: number
  haveConsumeTax: Flag
}

export type BuffetOrder = Omit<OrderSubmitPayload, keyof PartyFields> & PartyFields

export const submitBuffet = endpoint<BuffetOrder, OrderSubmitReply>({
  ...ofParties,
  post: 'order/submit/buffet',
  asForm: true,
  token: 'header',
})
