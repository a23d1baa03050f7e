import type { AdBanner, AdTarget } from '@/app/ads'
import { endpoint, listEndpoint, type EndpointSpec } from '@/app/services/http'
import { restaurantNumbers, type ListedRestaurant } from '@/app/shops'
import type { Dish } from '@/restaurant/services'

export type SectionCode =
  | 'NearbyMerchants'
  | 'NewShopOnline'
  | 'SuperHighPopularity'
  | 'PeriodMerchants'
  | 'HotDishes'
  | 'TakeOutCategory'
  | 'Min0YuanShipping'
  | 'SixDeliveryWholeIsland'
  | 'MustEatRanking'
  | 'SelfrunMerchants'

/** The services may name sections that this version doesn't know. */
export interface HomeSection {
  code: SectionCode | (string & {})
}

export interface HomeCategoryIcon extends AdTarget {
  /** "A" for icons that are shown. */
  status: string
  isNew?: 'Y' | 'N'
  image: string
  name: string
  nameEn: string
  nameVn: string
}

interface HotKeywords {
  /** Separated by ";". */
  keywords: string
  desc?: string
  hotSearchWords?: string[]
}

/** A picture with a name below it. */
export interface NamedPicture {
  name: string
  nameEn: string
  nameVn?: string
  image: string
}

/** An entry in the strip of cuisines. Entries with a `restaurantLabel` are labels of restaurants. */
export interface CuisineEntry extends NamedPicture {
  cuisineId?: number
  restaurantLabel?: 'Y'
}

export interface RestaurantLabel {
  labelName: string
  labelNameEn: string
  cuisineImage: string
  adList: AdBanner[]
}

/** A bestseller of the mall. */
export interface HotGoods {
  goodsId: number
  shopId: number
  shopName: string
  goodsName: string
  goodsThumbs: string
  goodsPriceWithTax: number
}

/** Its picture is in `dishThumbs` or `dishImgs`. */
type DishPreview = Pick<Dish, 'dishId' | 'dishName' | 'dishNameEn' | 'dishPrice' | 'dishThumbs'>
  & Partial<Pick<Dish, 'dishImgs'>>

/** A listed restaurant with some of its dishes. */
export interface RankedRestaurant extends ListedRestaurant {
  dishs?: DishPreview[]
  /** Why it is recommended. */
  reason?: string
  distanceInKm?: number | string
}

const quiet = { quiet: true } as const
const fromShops = { ...quiet, base: 'restaurantAddress' } as const
const fromOrders = { ...quiet, base: 'apiAddress' } as const
const fromHost = { quiet: true, base: 'hostName', token: 'header', okCodes: [2001] } satisfies Partial<EndpointSpec>

export const getSections = listEndpoint<{}, HomeSection>({ ...fromHost, post: 'zazoverevezur/homeSection/getList' })

export const getCategoryIcons = endpoint<
  {},
  { levelOneCategoryList?: HomeCategoryIcon[]; levelTwoCategoryList?: HomeCategoryIcon[] }
>({ ...fromHost, get: 'zazoverevezur/firstPageCategory/getList' })

export const getCuisines = listEndpoint<{ queryCategoryAd: true }, { cuisine: CuisineEntry; adList: AdBanner[] }>({
  ...fromHost,
  post: 'vavavuredirer/api/restaurantCategory/getList',
})
export const getLabels = listEndpoint<{ queryLabelAd: true }, RestaurantLabel>({
  ...fromHost,
  post: 'vavavuredirer/api/restaurantLabel/getList',
})

interface RestaurantSearch {
  userId: number
  countryCode: string
  /** The first page is 0. */
  pageNum: number
  /** 20 unless given. */
  pageSize?: number
  locale?: string
  havePromotions?: 'N'
  in3Kilometre?: 'Y'
  category?: 'newRestaurant'
  sixYuanWholeIsland?: 'Y'
  saasRestaurant?: 'Y'
  newRestaurant?: 'Y'
  recommendRestaurant?: 'Y'
  /** Restaurants with the label in `cuisines`, or with the label for the time of day. */
  restaurantLabel?: 'Y'
  /** The name of a label or of a cuisine. */
  cuisines?: string
  cuisineId?: number
  /** The type of promotion; "all" for all restaurants. */
  promotionType?: string
  searchKey?: string
  sortCondition?: {
    lowestOrderStartAmount?: boolean
    nearestDistance?: boolean
    generalConditions?: boolean
    highestSales?: boolean
  }
}

/** Selects and sorts the restaurants of a list. */
export type RestaurantCriteria = Omit<RestaurantSearch, 'userId' | 'countryCode' | 'pageNum' | 'locale'>

export const listRestaurants = listEndpoint<RestaurantSearch, RankedRestaurant>({
  ...fromShops,
  get: 'restaurant/hot',
  numbers: restaurantNumbers,
})

export const getFreeDelivery = endpoint<{}, { restaurantList?: ListedRestaurant[] }>({
  ...fromShops,
  get: 'activity/restaurant/list/v3',
  numbers: restaurantNumbers,
})

export const getHotGoods = listEndpoint<{ userId: number; locale: string }, HotGoods>({
  ...fromShops,
  get: 'shop/goods/hot',
})

export const getKeywords = endpoint<{ userId: number; locale: string }, HotKeywords>({
  ...fromShops,
  get: 'analysis/dish/keywords/recommend',
})

/** The first ad is the poster. Its `adImage` is JSON with a picture address for each screen size. */
export const getStartupAds = listEndpoint<{}, AdBanner>({
  ...fromOrders,
  get: 'common/ad/listStartupAd',
  token: 'header',
})

export const getBanners = listEndpoint<{ locale: string; platform: string }, AdBanner>({
  ...fromOrders,
  get: 'common/adinfo',
})
export const getCampaign = endpoint<{ type: 'page_11' }, { openFlag?: string; list?: AdBanner[] }>({
  ...fromOrders,
  get: 'seckill/common/adinfo',
  token: 'header',
})
export const getFestivalCards = listEndpoint<{}, AdBanner>({
  ...fromOrders,
  get: 'common/ad/activityMothersDayAd',
  token: 'header',
})

export const getMonthlyCard = endpoint<{}, { haveMonthlyCardV1?: boolean }>({
  ...quiet,
  base: 'hbAddress',
  get: '/activity/deliveryfee/monthly/card/check',
  token: 'header',
})
