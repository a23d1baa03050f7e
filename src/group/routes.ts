import { definePage } from '@/kit/pages'

/** `isShare`: a group order is running, which the page goes on to. */
export const groupEntryPage = definePage<{ isShare?: boolean; restaurantId?: number }>({
  path: 'child/pages/groupbuy/guide', title: 'group.guide',
})
export const groupHomePage = definePage({ path: 'child/pages/groupbuy/index', title: 'group.home' })
export const groupMenuPage = definePage({ path: 'child/pages/groupbuy/restaurant', title: 'titles.groupMenu' })
export const groupCartPage = definePage({ path: 'child/pages/groupbuy/order/shopcart', title: 'shop.cart' })
export const groupCheckoutPage = definePage({
  path: 'child/pages/groupbuy/order/index', title: 'cart.title', bar: 'plain',
})
