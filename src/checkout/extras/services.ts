import { mapAnswers } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'
import { restaurantNumbers, type Restaurant } from '@/app/shops'
import { dishNumbers, type Dish } from '@/restaurant/services'

export const getTipAmounts = listEndpoint<{}, number>({
  base: 'hostName',
  get: 'divudodu/api/orderCommission/getTipAmountConfig',
  numbers: ['data'],
  token: 'header',
  quiet: true,
})

/** A list without dishes is missing in the answers. */
const withDishes = <Entry extends { dishList: Dish[] }>(entry: Entry): Entry => ({
  ...entry,
  dishList: entry.dishList ?? [],
})

/** Dishes at a special price for people who are checking out. */
interface AddOnActivity {
  activityName: string
  /** "deliveryFee": the dishes lower the delivery fee. */
  deductType?: string
  dishList: Dish[]
}

export const getAddOnActivity = mapAnswers(
  endpoint<{ restaurantId: number; locale: string }, AddOnActivity | undefined>({
    base: 'restaurantAddress',
    get: 'restaurant/active/activity',
    numbers: dishNumbers,
    quiet: true,
  }),
  (activity) => activity && withDishes(activity),
)

export interface RecommendedDish extends Dish {
  /** How often it has been ordered. */
  totalSaleNumber: number
}

/** A restaurant with dishes that go well with those of another one. */
export interface Recommendation extends Restaurant {
  dishList: RecommendedDish[]
}

export const getRecommendations = mapAnswers(
  listEndpoint<
    { orderInfo: { userId: number; restaurantList: Pick<Restaurant, 'restaurantId' | 'restaurantName'>[] } },
    Recommendation
  >({
    base: 'restaurantAddress',
    get: 'goods/recommend/list',
    numbers: [...restaurantNumbers, ...dishNumbers],
    quiet: true,
  }),
  (recommendations) => recommendations.map(withDishes),
)

export interface RecommendedCategory {
  category: { categoryName: string }
  dishList?: RecommendedDish[]
}

/** All recommended dishes of a restaurant, some of them by categories. */
export const getAllRecommended = listEndpoint<
  { restaurantId: number; locale: string },
  RecommendedDish | RecommendedCategory
>({ base: 'restaurantAddress', get: 'goods/recommend/all', numbers: dishNumbers, quiet: true })
