import { endpoint } from '@/app/services/http'
import { dishNumbers, type Dish } from '@/restaurant/services'

const fromShops = { base: 'restaurantAddress', quiet: true } as const

/** A dish with its restaurant. */
export interface HotDish extends Dish {
  restaurantName: string
  restaurantNameEn: string
  dishBriefEn?: string
}

export const getHotDishes = endpoint<
  { userId: number; pageNum: number; countryCode: string; inBusinessEndPageNo: number; locale: string },
  { dishList?: HotDish[]; inBusinessEndPageNo?: number }
>({ ...fromShops, get: 'dishs/hot', numbers: [...dishNumbers, 'inBusinessEndPageNo'] })

/** 1 likes a dish, -1 removes the like. */
export const likeDish = endpoint<{ userId: number; dishId: number; favoriteScore: 1 | -1 }>({
  ...fromShops,
  get: 'dishs/favoriteit',
})
