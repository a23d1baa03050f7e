import { endpoint, listEndpoint } from '@/app/services/http'
import { restaurantNumbers } from '@/app/shops'
import type { RankedRestaurant } from '../services'

/** Restaurants with tables to reserve. The first page is 1. */
export const listReservable = endpoint<
  { pageNum: number; searchKey?: string },
  { restaurantList?: RankedRestaurant[] }
>({ base: 'restaurantAddress', get: 'activity/restaurant/reserve/list', numbers: restaurantNumbers, quiet: true })

/** The cuisines of the must-try ranking. */
export const getRankedCuisines = listEndpoint<{}, string>({
  base: 'hostName',
  get: 'vavavuredirer/wxapi/recommend/category/list',
  token: 'header',
  quiet: true,
})

/** The restaurants where the user often orders. */
export interface Regulars {
  categoryId: number
  type: string
  restaurantList?: RankedRestaurant[]
}
export const getRegulars = endpoint<{ userId: number; locale: string }, Regulars>({
  base: 'restaurantAddress',
  get: 'restaurant/common/category',
  numbers: restaurantNumbers,
  quiet: true,
})
