import type { OwnGroup } from '@/app/orders/ownGroup'
import { definePage } from '@/kit/pages'

export interface GroupEntry {
  /** A group order is running, which the page goes on to. Its opener hands it over. */
  isShare?: boolean
  restaurantId?: number
  /** The area whose restaurants a new group can order from. */
  combineAreaId?: number
  /** These two are an invitation: who shared it, and the group order. */
  shareId?: number
  sn?: number | string
}
export const groupEntryPage = definePage<GroupEntry, void, OwnGroup>({
  path: 'child/pages/groupbuy/guide',
  title: 'group.guide',
})
export const groupHomePage = definePage({ path: 'child/pages/groupbuy/index', title: 'group.home' })
export const groupMenuPage = definePage<{ id: number }>({
  path: 'child/pages/groupbuy/restaurant',
  title: 'titles.groupMenu',
})
/** Takes the restaurant whose menu was left for it. */
export const groupCartPage = definePage<{ id?: number }>({
  path: 'child/pages/groupbuy/order/shopcart',
  title: 'shop.cart',
})
export const groupCheckoutPage = definePage({
  path: 'child/pages/groupbuy/order/index',
  title: 'cart.title',
  bar: 'plain',
})
