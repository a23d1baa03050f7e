import type { AdBanner } from '@/app/ads'
import { mapAnswers } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'

/** What goods cost, and how many there are. */
export interface GoodsOffer {
  goodsPrice: number
  /** What the user pays for it. */
  goodsPriceWithTax?: number
  /** Shown crossed out if it is higher. */
  goodsOldPrice?: number
  goodsStock: number
  promotion?: { desc: string }
}

/** One form in which goods are sold. */
export interface GoodsSpec extends GoodsOffer {
  specId: number
  specName: string
}

/** Goods of a mall shop. Lists leave out what only the page of the goods shows. */
export interface MallGoods extends GoodsOffer {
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
  goodsSpecsList: GoodsSpec[]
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

/** After two sales at once, a stock can be below 0. */
const readOffer = <Offer extends GoodsOffer>(offer: Offer): Offer => ({
  ...offer,
  goodsStock: Math.max(offer.goodsStock ?? 0, 0),
})

/** Goods with everything that their type promises, as far as it can be missing in an answer. */
const readGoods = <Goods extends MallGoods>(goods: Goods): Goods => ({
  ...readOffer(goods),
  goodsSpecsList: (goods.goodsSpecsList as GoodsSpec[] | undefined)?.map(readOffer) ?? [],
})

const readContent = <Category extends Pick<GoodsCategory, 'content'>>(category: Category): Category => ({
  ...category,
  content: { goodsList: category.content?.goodsList?.map(readGoods) },
})

export const goodsNumbers = [
  'categoryId',
  'categoryIds',
  'goodsId',
  'goodsOldPrice',
  'goodsPrice',
  'goodsPriceWithTax',
  'goodsSalesCount',
  'goodsStock',
  'shopId',
  'specId',
]

const ofShops = { base: 'restaurantAddress', numbers: goodsNumbers, quiet: true } as const

export const getShopBanners = listEndpoint<{ shopId: number; locale: string }, AdBanner>({
  ...ofShops,
  get: 'shop/shop/ad',
})

export const getGoodsCategories = mapAnswers(
  listEndpoint<{ shopId: number; locale: string }, GoodsCategory>({ ...ofShops, get: 'shop/goods/category/list' }),
  (categories) => categories.map(readContent),
)

export const getGoodsOfCategory = mapAnswers(
  endpoint<
    { categoryType: 'other'; shopId: number; locale: string; goodsCategoryId: number },
    Pick<GoodsCategory, 'content'> | undefined
  >({ ...ofShops, get: 'shop/goods/category/content' }),
  (category) => category && readContent(category),
)

export const searchGoods = mapAnswers(
  listEndpoint<{ shopId: number; keyword: string }, MallGoods>({ ...ofShops, get: 'shop/goods/filter' }),
  (goods) => goods.map(readGoods),
)

export const getGoods = mapAnswers(
  endpoint<{ goodsId: number; locale: string }, MallGoods | undefined>({ ...ofShops, get: 'shop/goods/detail' }),
  (goods) => goods && readGoods(goods),
)
