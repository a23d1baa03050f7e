import { endpoint, listEndpoint } from '@/app/services/http'
import type { TaggedPromotion } from '@/app/shops'

/** A dish of a restaurant, or goods of a mall shop. */
export interface CampaignDish {
  dishId?: number
  dishName?: string
  dishNameEn?: string
  dishImgs?: string
  dishPrice?: number
  dishPriceWithTax?: number
  goodsId?: number
  goodsName?: string
  goodsNameEn?: string
  goodsThumbs?: string
  goodsPrice?: number
}

/** A restaurant in a campaign, or a mall shop, which has a `shopId`. */
export interface CampaignShop {
  restaurantId?: number
  restaurantName?: string
  restaurantNameEn?: string
  shopId?: number
  shopName?: string
  shopNameEn?: string
  imgBrand: string
  businessMode?: string
  distanceInKm?: number | string
  restaurantDesc?: string
  /** When New Year dinners can be ordered, in words. */
  annualDinnerBusinessDateTimes?: { desc: string }
  /** Its promotions, with commas between them. */
  promotion?: { desc: string }
  promotions?: TaggedPromotion[]
  dishList?: CampaignDish[]
}

const numbers = ['dishId', 'goodsId', 'minTargetCustomer', 'restaurantId', 'shopId']
const ofRestaurants = { base: 'restaurantAddress', numbers, quiet: true } as const

/** Pages count from 1. */
export const getOfferShops = endpoint<{ pageNum: number }, { restaurantList?: CampaignShop[] }>({
  ...ofRestaurants,
  get: 'activity/restaurant/list',
})
export const getIslandwideShops = endpoint<{}, { restaurantList?: CampaignShop[] }>({
  ...ofRestaurants,
  get: 'activity/restaurant/list/v3',
})
export const getDinnerShops = listEndpoint<{}, CampaignShop>({ ...ofRestaurants, get: 'activity/restaurant/list/v2' })
export const getReunionShops = listEndpoint<{}, CampaignShop>({ ...ofRestaurants, get: 'restaurant/reunion/dish/list' })
