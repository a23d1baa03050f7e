import type { OrderDish } from '@/app/orders'
import type { Restaurant } from '@/app/shops'
import { definePage } from '@/kit/pages'

/** The mall as a tab, and below as a page of its own. Links may name the country that it sells in. */
export const mallTabPage = definePage<{ countryCode?: string }>({
  path: 'pages/index/shop',
  title: 'tabBar.pantrio',
  ownBar: true,
  tab: true,
  load: () => import('./home/MallHomePage.vue'),
})
export const mallHomePage = definePage<{ countryCode?: string; city?: string }>({
  path: 'child/pages/shop/index',
  title: 'shop.title',
  ownBar: true,
  load: () => import('./home/MallHomePage.vue'),
})

interface MallShopQuery {
  id: number
  name?: string
  formPage?: 'index'
  /** The goods to show at once. */
  goodId?: number
  /** The country that the goods are sent to. */
  deliveryArea?: string
  /** "Y": puts an item from a flash sale into the cart. `seckItem` is the item as JSON, `seckillOrderId` its id. */
  seckill?: 'Y'
  seckItem?: string
  seckillOrderId?: number
}
/** `again`: the goods of an earlier order, to order them again. */
export const mallShopPage = definePage<MallShopQuery, void, { again?: OrderDish[] }>({
  path: 'child/pages/shop/shop',
  title: 'shop.title',
  ownBar: true,
  load: () => import('./shop/MallShopPage.vue'),
})
export const campaignShopPage = definePage<MallShopQuery>({
  path: 'activity2/pages/shops/index',
  title: 'titles.campaignShop',
  ownBar: true,
  load: () => import('./shop/CampaignShopPage.vue'),
})

export interface GoodsQuery {
  id: number
  categoryId?: number
  deliveryArea?: string
  /** The Mother's Day campaign, as JSON. */
  mothersday?: string
}
export const goodsDetailPage = definePage<GoodsQuery>({
  path: 'child/pages/shop/detail',
  title: 'shop.detail',
  needs: { id: 'app.pageUnknown' },
  load: () => import('./goods/GoodsDetailPage.vue'),
})
export const campaignGoodsPage = definePage<GoodsQuery>({
  path: 'activity2/pages/shops/detail',
  title: 'shop.detail',
  needs: { id: 'app.pageUnknown' },
  load: () => import('./goods/GoodsDetailPage.vue'),
})
/** A dish of the deals programme. `rid` 1: the opener hands the restaurant over. */
export const dealsDishPage = definePage<{ id: number; rid?: number }, void, Restaurant>({
  path: 'child/pages/shop/dish',
  keepsState: true,
  title: '',
  needs: { id: 'app.pageUnknown' },
  load: () => import('./goods/DealsDishPage.vue'),
})
/** Shared links of goods and of deals dishes lead here. */
export const sharedGoodsPage = definePage<{ goodsId?: number; dishId?: number; rid?: number; shareId?: number }>({
  path: 'child/pages/shop/share',
  ownBar: true,
  load: () => import('./goods/SharedGoodsPage.vue'),
})
/** Plays any film that its opener hands over. A film in a link has to be the operator's, as anybody can write a link. */
export const goodsVideoPage = definePage<{ url: string; name?: string }, void, { film: string }>({
  path: 'child/pages/shop/video',
  keepsState: true,
  title: '',
  bar: { background: '#000000', text: 'white' },
  fixed: true,
  needs: { url: 'app.pageUnknown' },
  load: () => import('./goods/GoodsVideoPage.vue'),
})

/** `restaurant` is the key of the cart, `mothersday` the Mother's Day campaign as JSON. */
export const mallCheckoutPage = definePage<{ restaurant: string; mothersday?: string }>({
  path: 'child/pages/shop/shopcart',
  title: 'cart.title',
  bar: 'plain',
  needs: { restaurant: 'cart.nogoods' },
  load: () => import('./checkout/MallCheckoutPage.vue'),
})
export const chinaAddressPage = definePage({
  path: 'child/pages/shop/chineseAddress',
  title: 'titles.chinaAddress',
  load: () => import('./checkout/ChinaAddressPage.vue'),
})
