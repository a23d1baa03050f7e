import { endpoint } from '@/app/services/http'
import type { Restaurant } from '@/app/shops'
import type { Dish } from '@/restaurant/services'

/** The tips to choose from. */
export const getTipAmounts = endpoint<{}, number[]>({
  base: 'hostName',
  get: 'divudodu/api/orderCommission/getTipAmountConfig',
  token: 'header',
  quiet: true,
})

/** Dishes at a special price for whoever is at the checkout. */
export interface AddOnActivity {
  activityName: string
  /** "deliveryFee": they bring the delivery fee down. */
  deductType?: string
  dishList: Dish[]
}

export const getAddOnActivity = endpoint<{ restaurantId: number; locale: string }, AddOnActivity | null>({
  base: 'restaurantAddress',
  get: 'restaurant/active/activity',
  quiet: true,
})

export interface RecommendedDish extends Dish {
  /** How many people have chosen it so far. */
  totalSaleNumber: number
}

/** A restaurant with dishes that go well with what is ordered elsewhere. */
export interface Recommendation extends Restaurant {
  dishList: RecommendedDish[]
}

export const getRecommendations = endpoint<
  { orderInfo: { userId: number; restaurantList: Pick<Restaurant, 'restaurantId' | 'restaurantName'>[] } },
  Recommendation[]
>({ base: 'restaurantAddress', get: 'goods/recommend/list', quiet: true })

export interface RecommendedCategory {
  category: { categoryName: string }
  dishList: RecommendedDish[]
}

/** All that it recommends, perhaps by categories. */
export const getAllRecommended = endpoint<
  { restaurantId: number; locale: string },
  RecommendedDish[] | RecommendedCategory[]
>({ base: 'restaurantAddress', get: 'goods/recommend/all', quiet: true })
