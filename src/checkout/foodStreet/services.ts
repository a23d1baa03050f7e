import { endpoint } from '@/app/services/http'
import type { Dish } from '@/restaurant/services'

/** An area whose restaurants are ordered from together, and deliver together. */
export interface CombineArea {
  areaId: number
  areaName: string
  /** A picture on the image store. */
  adImage: string
  minOrderAmount?: number
  cuisinesList?: string[]
  restaurantList?: AreaRestaurant[]
}

export interface AreaRestaurant {
  restaurantId: number
  restaurantName: string
  imgBrand: string
  rating?: number
  /** In minutes. */
  deliveryTime?: { dishPrepareTime: number }
  distanceInKm?: number
  /** Some of its dishes. */
  dishs?: Pick<Dish, 'dishId' | 'dishName' | 'dishNameEn' | 'dishPrice' | 'dishImgs'>[]
}

interface Areas { combineOrderAreaList: CombineArea[] }

/** The areas with the cuisines that they have. */
export const getAreaCuisines = endpoint<{}, Areas>({
  base: 'restaurantAddress', get: 'combineorder/cuisines/list', token: 'header', quiet: true,
})

/** The areas with their restaurants: those of one cuisine, or all. */
export const getAreas = endpoint<{ cuisine: string; locale: string; platform: string }, Areas>({
  base: 'restaurantAddress', get: 'combineorder/area', token: 'header', quiet: true,
})
