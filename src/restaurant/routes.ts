import type { CartItem } from '@/app/carts'
import type { OrderDish } from '@/app/orders'
import type { ListedRestaurant, Restaurant } from '@/app/shops'
import { definePage } from '@/kit/pages'

interface StorefrontQuery {
  id: number | string
  /** The menu scrolls to this dish. */
  dishId?: number
  /** The area whose restaurants deliver together, and its name. */
  combineId?: number
  areaName?: string
  /** For New Year dinners. */
  isNewYear?: 'Y'
  /** Opens the list of vouchers. */
  showVouchers?: 'Y'
  /** Puts something that was bought in a flash sale into the cart. `seckItem` is its record as JSON. */
  seckill?: 'Y'
  seckItem?: string
}

interface StorefrontState {
  /** What the list said from which the user comes. The page begins with it. */
  listed?: ListedRestaurant
  /** Goes into the cart at once: a dish, or the dishes of an earlier order, which replace the others. */
  line?: CartItem
  again?: OrderDish[]
}

export const storefrontPage = definePage<StorefrontQuery, void, StorefrontState>({
  path: 'pages/restaurant/index',
  ownBar: true,
  background: 'var(--hero) var(--paper)',
  load: () => import('./StorefrontPage.vue'),
})
/** The page of a restaurant with the categories above its menu. */
export const categoryStorefrontPage = definePage<StorefrontQuery, void, StorefrontState>({
  path: 'pages/restaurant/resIndex/index',
  ownBar: true,
  background: 'var(--hero) var(--paper)',
  load: () => import('./StorefrontPage.vue'),
})

interface DishSearchQuery {
  /** The restaurant's name. */
  keyword?: string
  rid?: number
  isNewYear?: 'Y'
}

export const dishSearchPage = definePage<DishSearchQuery, void, { restaurant: Restaurant; areaName?: string }>({
  path: 'pages/restaurant/search',
  title: 'search.title',
  keepsState: true,
  load: () => import('./search/DishSearchPage.vue'),
})

/** Reports a review to the operator's support, who find it by the data in the query. */
export const reportReviewPage = definePage<{
  restaurantId?: number | string
  nickName?: string
  commentDate?: string
  commentText?: string
}>({
  path: 'pages/restaurant/report',
  title: 'titles.reportReview',
  load: () => import('./reviews/ReportReviewPage.vue'),
})
