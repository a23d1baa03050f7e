import { endpoint } from '@/app/services/http'
import type { Restaurant } from '@/app/shops'
import type { Dish } from '../services'

/** A restaurant that was found. */
export interface RestaurantHit extends Restaurant {
  distanceInKm?: number | string
  /** The dishes that were found. */
  dishList?: Dish[]
  /** What it recommends. */
  dishListR?: Dish[]
}

/** A mall shop that was found. */
export interface ShopHit {
  shopId: number
  shopName: string
  imgBrand: string
  /** The goods that were found. */
  goodsList?: FoundGoods[]
  /** What it recommends. */
  goodsListR?: FoundGoods[]
}
export interface FoundGoods {
  goodsId: number
  goodsName: string
  goodsPrice: number
  goodsThumbs: string
}

export interface SearchAnswer {
  /** 0: nothing was found. */
  findResult: 0 | 1
  restaurants?: RestaurantHit[]
  shopList?: ShopHit[]
}

interface SearchQuery {
  userId: number
  keyword: string
  /** The first one is 0. A full one has 20 restaurants. */
  pageNum: number
  locale: string
  /** Only the dishes of this restaurant. */
  restaurantId?: number
  isNewYear?: 'Y'
}

const quiet = { base: 'restaurantAddress', quiet: true } as const

export const searchRestaurants = endpoint<SearchQuery, SearchAnswer>({ ...quiet, get: 'analysis/restaurant/filter/v2' })

export const searchMall = endpoint<{ userId: number; keyword: string }, SearchAnswer>({
  ...quiet,
  get: 'analysis/shop/filter',
})

/** Words to search for. */
export interface SearchWords {
  hotSearchWords?: string[]
  /** What this user has searched for. */
  historySearchWords?: string[]
}
export const getSearchWords = endpoint<{ userId: number; locale: string; restaurantId?: number }, SearchWords>({
  ...quiet,
  get: 'analysis/dish/keywords/hot',
  patience: 5000,
})
