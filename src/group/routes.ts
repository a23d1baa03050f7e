import type { OwnGroup } from '@/app/orders/ownGroup'
import { definePage } from '@/kit/pages'

interface GroupEntry {
  /** Continues the group order that the opener hands over. */
  isShare?: boolean
  restaurantId?: number
  /** The area whose restaurants a new group can order from. */
  combineAreaId?: number
  /** An invitation has both: the user who sent it, and the group order. */
  shareId?: number
  sn?: number | string
}
export const groupEntryPage = definePage<GroupEntry, void, OwnGroup>({
  path: 'child/pages/groupbuy/guide',
  title: 'group.guide',
  keepsState: true,
  load: () => import('./entry/GroupEntryPage.vue'),
})
export const groupHomePage = definePage({
  path: 'child/pages/groupbuy/index',
  title: 'group.home',
  load: () => import('./home/GroupHomePage.vue'),
})
export const groupMenuPage = definePage<{ id: number }>({
  path: 'child/pages/groupbuy/restaurant',
  title: 'titles.groupMenu',
  ownBar: true,
  needs: { id: 'app.pageUnknown' },
  load: () => import('./menu/GroupMenuPage.vue'),
})
/** `id`: the restaurant from whose menu the user came. */
export const groupCartPage = definePage<{ id?: number }>({
  path: 'child/pages/groupbuy/order/shopcart',
  title: 'shop.cart',
  load: () => import('./cart/GroupCartPage.vue'),
})
export const groupCheckoutPage = definePage({
  path: 'child/pages/groupbuy/order/index',
  title: 'cart.title',
  bar: 'plain',
  load: () => import('./checkout/GroupCheckoutPage.vue'),
})
