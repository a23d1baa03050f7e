import { endpoint } from '@/app/services/http'
import type { RankedRestaurant } from '@/home/services'

/** An area whose restaurants are ordered from together, and deliver together. */
export interface CombineArea {
  areaId: number
  areaName: string
  /** A picture on the image store. */
  adImage: string
  minOrderAmount?: number
  cuisinesList?: string[]
  restaurantList?: RankedRestaurant[]
}

interface Areas {
  combineOrderAreaList: CombineArea[]
}

/** The areas with the cuisines that they have. */
export const getAreaCuisines = endpoint<{}, Areas>({
  base: 'restaurantAddress',
  get: 'combineorder/cuisines/list',
  token: 'header',
  quiet: true,
})

/** The areas with their restaurants: those of one cuisine, or all. */
export const getAreas = endpoint<{ cuisine: string; locale: string; platform: string }, Areas>({
  base: 'restaurantAddress',
  get: 'combineorder/area',
  token: 'header',
  quiet: true,
})
