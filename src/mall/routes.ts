import type { Restaurant } from '@/app/shops'
import { definePage } from '@/kit/pages'

export const mallTabPage = definePage({
  path: 'pages/index/shop', title: 'tabBar.pantrio', ownBar: true, tab: true,
  load: () => import('./MallTabPage.vue'),
})
export const mallHomePage = definePage({ path: 'child/pages/shop/index', title: 'shop.title', ownBar: true })

export interface MallShopQuery {
  id: number
  name?: string
  formPage?: 'index'
  /** The goods that were tapped elsewhere. */
  goodId?: number
}
export const mallShopPage = definePage<MallShopQuery>({
  path: 'child/pages/shop/shop', title: 'shop.title', ownBar: true,
})
export const goodsDetailPage = definePage({ path: 'child/pages/shop/detail', title: 'shop.detail' })
/** A dish of the deals programme; `rid` 1 says that the restaurant is handed over. */
export const dealsDishPage = definePage<{ id: number; rid: number }, void, Restaurant>({ path: 'child/pages/shop/dish' })
export const goodsVideoPage = definePage({
  path: 'child/pages/shop/video', title: '', bar: { background: '#000000', text: 'white' },
})
export const sharedGoodsPage = definePage({ path: 'child/pages/shop/share', ownBar: true })

export const campaignShopPage = definePage({
  path: 'activity2/pages/shops/index', title: 'titles.campaignShop', ownBar: true,
})
export const campaignGoodsPage = definePage({ path: 'activity2/pages/shops/detail', title: 'shop.detail' })

export const mallCheckoutPage = definePage({ path: 'child/pages/shop/shopcart', title: 'cart.title', bar: 'plain' })
export const chinaAddressPage = definePage({
  path: 'child/pages/shop/chineseAddress', title: 'titles.chinaAddress', bar: { background: '#ffd500', text: 'black' },
})
