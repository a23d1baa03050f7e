import { mapAnswers } from '@/app/services/answers'
import { endpoint } from '@/app/services/http'
import { restaurantNumbers, type ListedRestaurant } from '@/app/shops'
import { dishNumbers, type Dish } from '../services'

/** A restaurant in the results. A search in one restaurant answers its whole record. */
export interface RestaurantHit extends ListedRestaurant {
  distanceInKm?: number | string
  /** The dishes that were found. */
  dishList?: Dish[]
  /** The dishes that it recommends. */
  dishListR?: Dish[]
}

/** A mall shop in the results. */
export interface ShopHit {
  shopId: number
  shopName: string
  imgBrand: string
  /** The goods that were found. */
  goodsList?: FoundGoods[]
  /** The goods that it recommends. */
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
  /** Pages start at 0. A full page has 20 restaurants. */
  pageNum: number
  locale: string
  /** Searches only the dishes of this restaurant. */
  restaurantId?: number
  isNewYear?: 'Y'
}

const quiet = { base: 'restaurantAddress', quiet: true } as const

const numbers = [...restaurantNumbers, ...dishNumbers, 'findResult', 'goodsId', 'shopId']

/** An answer without data has found nothing. */
const orNothing = (answer?: SearchAnswer): SearchAnswer => answer ?? { findResult: 0 }

export const searchRestaurants = mapAnswers(
  endpoint<SearchQuery, SearchAnswer | undefined>({ ...quiet, get: 'analysis/restaurant/filter/v2', numbers }),
  orNothing,
)
export const searchMall = mapAnswers(
  endpoint<{ userId: number; keyword: string }, SearchAnswer | undefined>({
    ...quiet,
    get: 'analysis/shop/filter',
    numbers,
  }),
  orNothing,
)

export interface SearchWords {
  hotSearchWords?: string[]
  /** The user's earlier words. */
  historySearchWords?: string[]
}
export const getSearchWords = endpoint<{ userId: number; locale: string; restaurantId?: number }, SearchWords>({
  ...quiet,
  get: 'analysis/dish/keywords/hot',
  patience: 5000,
})
