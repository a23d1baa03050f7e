import type { CartItem } from '@/app/carts'
import { definePage } from '@/kit/pages'

export interface StorefrontQuery {
  id: number | string
  /** The menu scrolls to this dish. */
  dishId?: number
  /** The area whose restaurants deliver together, and its name. */
  combineId?: number
  areaName?: string
  /** For New Year dinners. */
  isNewYear?: 'Y'
  /** Opens the vouchers as soon as they are there. */
  showVouchers?: 'Y'
}

/** What is put into the cart at once. */
export interface StorefrontState { line?: CartItem }

export const storefrontPage = definePage<StorefrontQuery, void, StorefrontState>({
  path: 'pages/restaurant/index', ownBar: true,
})
/** The same with the categories beside the menu. */
export const categoryStorefrontPage = definePage<StorefrontQuery, void, StorefrontState>({
  path: 'pages/restaurant/resIndex/index', ownBar: true,
})

export const reportReviewPage = definePage({ path: 'pages/restaurant/report', title: 'titles.reportReview' })
