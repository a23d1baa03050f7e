import { endpoint } from '@/app/services/http'
import type { Flag, MallShop, Restaurant } from '@/app/shops'

export const getShopInfo = endpoint<{ restaurantId: number | string; locale?: string; isNewYear?: 'Y' }, Restaurant>({
  base: 'restaurantAddress',
  get: 'restaurant/vip/info/v2',
})

export const getShopInfoMarket = endpoint<{ shopId: number | string; locale?: string }, MallShop>({
  base: 'restaurantAddress',
  get: 'shop/info',
})

/** One category of a menu with its dishes, as the menu lists them. */
export interface MenuEntry {
  category?: { categoryId?: number; categoryName: string }
  dishList: Dish[]
}

/** Absent numbers are no limits. */
export interface Dish {
  dishId: number
  dishName: string
  dishNameEn?: string
  /** Before specification and options. */
  dishPrice: number
  dishPriceWithTax?: number
  /** Shown crossed out where it is higher. */
  oldDishPrice?: number
  dishImgs: string
  dishThumbs?: string
  dishBrief?: string
  /** HTML from the operator's people. */
  dishRichBrief?: string
  /** Labels, separated by commas. */
  keywords?: string
  /** Stands over the picture. */
  pictureLabel?: string
  monthSaleNumber?: number
  /** "FREE_COMBINATION": the specification fixes how many options of each group are taken. */
  type?: string
  categoryId: number
  restaurantId: number
  /** In lists with dishes of many restaurants. */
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
  /** Every order must hold it. */
  mandatory?: Flag
  /** Of the deals programme: it has a page of its own. */
  isKelmoGoods?: Flag
  /** A hot deal: one per cart. */
  isSeckillDish?: Flag
  userFavoriteCount?: number
  favoriteScore?: number
}

export interface DishDetail {
  specId: number
  detailName: string
  dishPrice: number
  dishPriceWithTax?: number
  goodsStock?: number
  /** For a combination, as JSON: how many options to take, by the groups' `itemType`. */
  detailDefine?: string
}

export interface DishItemGroup {
  /** The group's name. */
  itemType: string
  itemList: DishItem[]
  /** "N": nothing has to be taken. */
  isMandatory?: Flag
  /** Exactly as many. */
  mustSelectNumber?: number
  minNumber?: number
  maxNumber?: number
  /** Which of the two limits the checkout looks at. */
  optionSelectType?: 'selectMin' | 'selectMax'
}

export interface DishItem {
  itemId: number
  itemName: string
  itemNameEn?: string
  /** Comes on top of the dish's price, for each one. */
  itemPrice?: number
  itemPriceWithTax?: number
  /** The restaurant's own price. */
  itemRestaurantPrice?: number
}

/** A voucher for eating at the restaurant. */
export interface VoucherProduct {
  couponId: number
  vouchersName: string
  currencySign: string
  /** What it is worth there, and what it costs. */
  replaceAmount: number
  saleAmount: number
  /** The days of the week on which it can be used, in words. */
  useDays?: string[]
}

export interface RestaurantReview {
  /** A full address. */
  avatarUrl: string
  nickName: string
  commentDate: string
  /** 0 to 5; 0 for none. */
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

const ofRestaurant = { base: 'restaurantAddress', quiet: true } as const

export const getMenu = endpoint<OfRestaurant & { isNewYear: 'Y' | '' }, MenuEntry[]>({
  ...ofRestaurant,
  get: 'order/restaurant/dishs',
})

/** All there is to know of a dish: lists may say less. */
export const getDish = endpoint<{ dishId: number; locale: string }, Dish>({
  base: 'restaurantAddress',
  get: 'shop/dish/detail',
  loading: 'common.loading',
})

export const getRecommendedDishes = endpoint<OfRestaurant, Dish[]>({
  ...ofRestaurant,
  get: 'restaurant/vip/dishRecommended',
})

export const getSpecialOffers = endpoint<OfRestaurant, Dish[]>({ ...ofRestaurant, get: 'restaurant/vip/SeckillDish' })

export const getVouchers = endpoint<OfRestaurant, { vouchers?: VoucherProduct[]; restaurantRed?: object[] }>({
  ...ofRestaurant,
  get: 'restaurant/vip/saleRed',
})

export const getReviews = endpoint<
  OfRestaurant & { pageNo: number; pageSize: number },
  { commentList?: RestaurantReview[]; total?: number }
>({ ...ofRestaurant, get: 'restaurant/comment/list/v2' })

export const getRating = endpoint<OfRestaurant, RestaurantRating>({ ...ofRestaurant, get: 'restaurant/comment/rating' })

export const getFavourite = endpoint<{ restaurantId: number; userId: number }, { isFavorite: Flag }>({
  ...ofRestaurant,
  get: 'restaurant/isUserFavorite',
})

export const saveFavourite = endpoint<{ restaurantId: number; userId: number; isFavorite: Flag }>({
  base: 'restaurantAddress',
  get: 'restaurant/favoriteit/v2',
})
