import { answersOrder, type OrderDish, type OrderRestaurant } from '@/app/orders'
import { endpoint } from '@/app/services/http'

/** The part of an order that can be rated. It has no order id. */
export interface OrderToRate {
  orderRestaurantList: RestaurantToRate[]
  orderDishLists: Pick<OrderDish, 'dishId' | 'dishName' | 'restaurantId'>[]
}

export interface RestaurantToRate extends Pick<OrderRestaurant, 'restaurantId' | 'restaurantName' | 'imgBrand'> {
  /** Photos from an earlier rating. */
  commPicList?: string[]
}

/** The rating of a rider or a restaurant. Scores go from 1 to 5; 0 means no score. */
export interface OrderComment extends Pick<OrderRestaurant, 'restaurantId' | 'restaurantName' | 'imgBrand'> {
  commentType: 'rider' | 'restaurant'
  commentScore: number
  commentText: string
  /** The photos from an earlier rating. */
  commentImgList: { url: string }[]
  packagingScore?: number
  tasteScore?: number
  /** The paths of all photos. */
  commPicList?: string[]
  commentDishs?: RecommendedDish[]
}

export interface RecommendedDish extends Pick<OrderDish, 'dishId' | 'dishName' | 'restaurantId'> {
  praised: 0 | 1
}

interface OrderRating {
  orderTransactionId: string
  userId: number
  avatarUrl: string
  /** The name that other users see. */
  nickName: string
  /** The rider comes first, even if the order had none. */
  commentList: OrderComment[]
}

/** The coins that a review earns. */
export interface ReviewCoins {
  textCommentCoin: number
  pictureCommentCoin: number
  recommendDishCommentCoin: number
}

export const getOrderToRate = answersOrder(
  endpoint<{ orderTransactionId: string }, OrderToRate>({
    base: 'apiAddress',
    get: 'order/restaurantListAndDishList',
    numbers: ['dishId', 'restaurantId'],
    quiet: true,
  }),
  'meal',
)

export const getReviewCoins = endpoint<{}, ReviewCoins>({
  base: 'hbAddress',
  get: 'commentCoin/getCoinRule',
  badCodes: [],
  quiet: true,
})

export const rateOrder = endpoint<OrderRating>({
  base: 'apiAddress',
  post: 'order/comment',
  asText: true,
  token: 'header',
  quiet: true,
  loading: 'common.waiting',
})
