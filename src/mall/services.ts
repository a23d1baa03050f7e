import type { AdBanner } from '@/app/ads'
import { endpoint, listEndpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'

/** One form in which goods are sold. */
export interface GoodsSpec {
  specId: number
  specName: string
  goodsPrice: number | string
  /** What the user pays for it. */
  goodsPriceWithTax?: number | string
  /** Shown crossed out if it is higher. */
  goodsOldPrice?: number | string
  goodsStock: number
  promotion?: { desc: string }
}

/** Goods of a mall shop. Lists leave out what only the page of the goods shows. */
export interface MallGoods extends Omit<GoodsSpec, 'specId' | 'specName'> {
  goodsId: number
  goodsName: string
  goodsNameEn: string
  goodsBrief?: string
  goodsBriefEn?: string
  /** HTML from the operator. */
  goodsRichBrief?: string
  goodsThumbs: string
  goodsImgs?: string[]
  /** Pictures of the description. */
  goodsImageShows?: string[]
  goodsVideo?: string
  goodsSalesCount?: number
  /** Such as "280 g", where there are no specifications. */
  goodsSpec?: string
  specId?: number
  goodsSpecsList?: GoodsSpec[]
  categoryId?: number
  categoryIds?: number[]
  shopId: number
  /** How it reaches the user. */
  deliveryType?: string
  /** The countries that it is delivered to, in English. Only the first one counts. */
  deliveryArea?: string[]
  /** Belongs to the deals programme. */
  isKelmoGoods?: Flag
  /** Alcohol. */
  isSpiritGoods?: Flag
}

/** A category of a shop. Only the first one of an answer comes with its goods. */
export interface GoodsCategory {
  categoryId: number
  categoryName: string
  categoryNameEn: string
  image?: string
  /** The banners of the category. */
  adList?: AdBanner[]
  content?: { goodsList?: MallGoods[] }
}

const ofShops = { base: 'restaurantAddress', quiet: true } as const

export const getShopBanners = listEndpoint<{ shopId: number; locale: string }, AdBanner>({
  ...ofShops,
  get: 'shop/shop/ad',
})

export const getGoodsCategories = listEndpoint<{ shopId: number; locale: string }, GoodsCategory>({
  ...ofShops,
  get: 'shop/goods/category/list',
})

export const getGoodsOfCategory = endpoint<
  { categoryType: 'other'; shopId: number; locale: string; goodsCategoryId: number },
  Pick<GoodsCategory, 'content'>
>({ ...ofShops, get: 'shop/goods/category/content' })

export const searchGoods = listEndpoint<{ shopId: number; keyword: string }, MallGoods>({
  ...ofShops,
  get: 'shop/goods/filter',
})

export const getGoods = endpoint<{ goodsId: number; locale: string }, MallGoods>({
  ...ofShops,
  get: 'shop/goods/detail',
})
