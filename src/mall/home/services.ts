import type { AdBanner } from '@/app/ads'
import { endpoint, listEndpoint } from '@/app/services/http'
import type { GoodsCategory, MallGoods } from '../services'

/** A category of the mall, with its banners. */
export type MallCategory = Omit<GoodsCategory, 'content'>

/** What cards show of a shop's goods, and of a restaurant's dishes. */
export type GoodsPreview = Pick<MallGoods, 'goodsThumbs' | 'goodsPrice' | 'goodsName'>

/** A live room, a shop of the mall, or a restaurant. */
export interface MallCard {
  /** Live rooms have one, and shops and restaurants don't. */
  roomId?: number
  roomCover?: string
  roomTitle?: string
  /** 101: live, 102: starts later, 103: over. */
  roomStatus?: number
  /** By the clocks of the mall's country. */
  liveStartTime?: string
  liveEndTime?: string
  /** The shop, also that of a live room. */
  shopId?: number
  /** The restaurant, if there is no shop. */
  restaurantId?: number
  /** The restaurant's dish to show first. */
  dishId?: number
  shopName: string
  shopNameEn?: string
  shopDesc?: string
  shopDescEn?: string
  imgBrand?: string
  /** Above 0: it has goods in flash sales. */
  seckillMinOrderAmount?: number | null
  memberPromotion?: { desc: string }
  /** People are buying there together. */
  groupInfo?: unknown
  goodsList?: GoodsPreview[]
  /** "happy new year" on the first card: the film about buying together can be shown. */
  categoryNameEn?: string
}

export const getMallCategories = listEndpoint<{}, MallCategory>({
  base: 'hostName',
  get: 'vavavuredirer/wxapi/shop/category/list',
  numbers: ['categoryId'],
  token: 'header',
  okCodes: [2001],
  quiet: true,
})

export const cardNumbers = ['dishId', 'restaurantId', 'roomId', 'roomStatus', 'seckillMinOrderAmount', 'shopId']

interface CardsQuery {
  locale: string
  /** Empty for all of the mall. */
  categoryId: number | ''
  /** The first page is 1. */
  pageNo: number
  pageSize: number
}
export const getMallCards = endpoint<CardsQuery, { shopList?: MallCard[] } | undefined>({
  base: 'restaurantAddress',
  get: 'shop/overall/list/v3',
  numbers: cardNumbers,
  quiet: true,
})

/** The film about buying together: `adLink` is its address, and `adImage` that of its first picture. */
export const getGroupBuyVideo = listEndpoint<{}, AdBanner>({
  base: 'apiAddress',
  post: 'common/ad/groupbuyshopvideo',
  token: 'header',
  quiet: true,
})
