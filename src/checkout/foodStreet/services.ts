import { endpoint } from '@/app/services/http'
import { restaurantNumbers } from '@/app/shops'
import type { RankedRestaurant } from '@/home/services'

/** An area whose restaurants take orders together and deliver them together. */
export interface CombineArea {
  areaId: number
  areaName: string
  /** A picture on the image store. */
  adImage: string
  minOrderAmount?: number
  cuisinesList?: string[]
  restaurantList?: RankedRestaurant[]
}

/** The list is missing where there are no areas. */
interface Areas {
  combineOrderAreaList?: CombineArea[]
}

const numbers = [...restaurantNumbers, 'areaId', 'minOrderAmount']

/** The areas with their cuisines. */
export const getAreaCuisines = endpoint<{}, Areas>({
  base: 'restaurantAddress',
  get: 'combineorder/cuisines/list',
  numbers,
  token: 'header',
  quiet: true,
})

/** The areas with their restaurants: all, or those of one cuisine. */
export const getAreas = endpoint<{ cuisine: string; locale: string; platform: string }, Areas>({
  base: 'restaurantAddress',
  get: 'combineorder/area',
  numbers,
  token: 'header',
  quiet: true,
})
