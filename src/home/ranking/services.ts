import { endpoint } from '@/app/services/http'
import type { RankedRestaurant } from '../services'

/** Those that are there for the user's table. The first page is 1. */
export const listReservable = endpoint<
  { pageNum: number; searchKey?: string },
  { restaurantList?: RankedRestaurant[] }
>({ base: 'restaurantAddress', get: 'activity/restaurant/reserve/list', quiet: true })

/** The kinds of food that the must-try ranking has. */
export const getRankedCuisines = endpoint<{}, string[]>({
  base: 'hostName',
  get: 'vavavuredirer/wxapi/recommend/category/list',
  token: 'header',
  quiet: true,
})

/** The restaurants where the user orders again and again. */
export interface Regulars {
  categoryId: number
  type: string
  restaurantList?: RankedRestaurant[]
}
export const getRegulars = endpoint<{ userId: number; locale: string }, Regulars>({
  base: 'restaurantAddress',
  get: 'restaurant/common/category',
  quiet: true,
})
