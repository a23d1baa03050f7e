import { needsData } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'
import { restaurantNumbers, type Flag, type MallShop, type Restaurant } from '@/app/shops'

const ofRestaurant = { base: 'restaurantAddress', quiet: true } as const

export const getShopInfo = needsData(
  endpoint<{ restaurantId: number | string; locale?: string; isNewYear?: 'Y' }, Restaurant>({
    ...ofRestaurant,
    get: 'restaurant/vip/info/v2',
    numbers: [...restaurantNumbers, 'deductAmount', 'minTarget', 'minTargetCustomer'],
  }),
)

export const getShopInfoMarket = needsData(
  endpoint<{ shopId: number | string; locale?: string }, MallShop>({
    ...ofRestaurant,
    get: 'shop/info',
    numbers: ['minOrderAmount', 'minTargetCustomer', 'preOrderInDays', 'seckillMinOrderAmount', 'shopId'],
  }),
)

/** A category of a menu with its dishes. */
export interface MenuEntry {
  category?: { categoryId?: number; categoryName?: string }
  dishList: Dish[]
}

/** A missing number means that there is no limit. */
export interface Dish {
  dishId: number
  dishName: string
  dishNameEn?: string
  /** Without specification and options. */
  dishPrice: number
  dishPriceWithTax?: number
  /** Shown crossed out if it is higher. */
  oldDishPrice?: number
  dishImgs: string
  dishThumbs?: string
  dishBrief?: string
  /** HTML from the operator. */
  dishRichBrief?: string
  /** Labels, separated by commas. */
  keywords?: string
  /** Shown on the picture. */
  pictureLabel?: string
  monthSaleNumber?: number
  /** "FREE_COMBINATION": the specification fixes how many options of each group are taken. */
  type?: string
  categoryId: number
  restaurantId: number
  /** Only in lists with dishes of many restaurants. */
  restaurantName?: string
  deliveryType?: string
  /** The specifications. */
  detailList?: DishDetail[]
  /** The groups of options. */
  items?: DishItemGroup[]
  /** 0: sold out. */
  goodsStock?: number
  maxOrderNumber?: number
  minOrderNumber?: number
  /** Every order must include it. */
  mandatory?: Flag
  /** Belongs to the deals programme, whose dishes have a page of their own. */
  isKelmoGoods?: Flag
  /** A hot deal: one per cart. */
  isSeckillDish?: Flag
  userFavoriteCount?: number
  favoriteScore?: number
}

/** The fields of a dish that are numbers, with those of its specifications and options. */
export const dishNumbers = [
  'categoryId',
  'dishId',
  'dishOldPrice',
  'dishPrice',
  'dishPriceWithTax',
  'favoriteScore',
  'goodsStock',
  'itemId',
  'itemPrice',
  'itemPriceWithTax',
  'itemRestaurantPrice',
  'maxNumber',
  'maxOrderNumber',
  'minNumber',
  'minOrderNumber',
  'monthSaleNumber',
  'mustSelectNumber',
  'oldDishPrice',
  'restaurantId',
  'specId',
  'userFavoriteCount',
]

/** A dish of the deals programme. It has more to show than others. */
export interface DealsDish extends Omit<Dish, 'detailList'> {
  dishOldPrice?: number
  dishVideo?: string
  goodsBrief?: string
  /** Pictures for its page, and for the description there. */
  goodsImgs?: string[]
  goodsImageShows?: { url: string }[]
  promotion?: { desc: string }
  detailList?: (DishDetail & Pick<DealsDish, 'dishOldPrice' | 'promotion'>)[]
  /** Alcohol. */
  isSpiritGoods?: Flag
}

export interface DishDetail {
  specId: number
  detailName: string
  dishPrice: number
  dishPriceWithTax?: number
  goodsStock?: number
  /** For a combination, as JSON: the number of options to choose, by the `itemType` of their group. */
  detailDefine?: string
}

export interface DishItemGroup {
  /** The group's name. */
  itemType: string
  itemList: DishItem[]
  /** "N": the user can skip the group. */
  isMandatory?: Flag
  /** The user has to choose exactly this many. */
  mustSelectNumber?: number
  minNumber?: number
  maxNumber?: number
  /** Which of the two limits the checkout checks. */
  optionSelectType?: 'selectMin' | 'selectMax'
}

export interface DishItem {
  itemId: number
  itemName: string
  itemNameEn?: string
  /** Added to the price of the dish for each one. */
  itemPrice?: number
  itemPriceWithTax?: number
  /** The restaurant's own price. */
  itemRestaurantPrice?: number
}

/** A voucher for eating at the restaurant. */
export interface VoucherProduct {
  couponId: number
  vouchersName: string
  vouchersNameEn?: string
  currencySign: string
  /** Its value at the restaurant, and its price. */
  replaceAmount: number
  saleAmount: number
  /** The names of the weekdays on which it can be used. */
  useDays?: string[]
}

export interface RestaurantReview {
  /** A full address. */
  avatarUrl: string
  nickName: string
  commentDate: string
  /** 1 to 5, or 0 without a score. */
  commentScore: number
  commentText?: string
  commPicList?: string[]
  /** The dishes that the reviewer recommends. */
  commentDishs?: { dishName: string }[]
  restaurantReply?: string[]
}

export interface RestaurantRating {
  rating: number | string
  tasteScore: number | string
  packagingScore: number | string
}

interface OfRestaurant {
  restaurantId: number | string
  locale: string
}

/** `groupOrder`: only what groups can order. */
export const getMenu = listEndpoint<OfRestaurant & { isNewYear: 'Y' | ''; groupOrder?: 'Y' }, MenuEntry>({
  ...ofRestaurant,
  get: 'order/restaurant/dishs',
  numbers: dishNumbers,
})

/** The whole record of a dish. Lists may leave out some fields. */
export const getDish = needsData(
  endpoint<{ dishId: number; locale: string }, DealsDish>({
    base: 'restaurantAddress',
    get: 'shop/dish/detail',
    numbers: dishNumbers,
    loading: 'common.loading',
  }),
)

export const getRecommendedDishes = listEndpoint<OfRestaurant, Dish>({
  ...ofRestaurant,
  get: 'restaurant/vip/dishRecommended',
  numbers: dishNumbers,
})

export const getSpecialOffers = listEndpoint<OfRestaurant, Dish>({
  ...ofRestaurant,
  get: 'restaurant/vip/SeckillDish',
  numbers: dishNumbers,
})

export const getVouchers = endpoint<OfRestaurant, { vouchers?: VoucherProduct[]; restaurantRed?: object[] }>({
  ...ofRestaurant,
  get: 'restaurant/vip/saleRed',
  numbers: ['couponId', 'replaceAmount', 'saleAmount'],
})

export const getReviews = endpoint<
  OfRestaurant & { pageNo: number; pageSize: number },
  { commentList?: RestaurantReview[]; total?: number }
>({ ...ofRestaurant, get: 'restaurant/comment/list/v2', numbers: ['commentScore', 'total'] })

export const getRating = endpoint<OfRestaurant, RestaurantRating>({ ...ofRestaurant, get: 'restaurant/comment/rating' })

export const getFavourite = endpoint<{ restaurantId: number; userId: number }, { isFavorite: Flag }>({
  ...ofRestaurant,
  get: 'restaurant/isUserFavorite',
})

export const saveFavourite = endpoint<{ restaurantId: number; userId: number; isFavorite: Flag }>({
  base: 'restaurantAddress',
  get: 'restaurant/favoriteit/v2',
})
