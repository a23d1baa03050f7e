import { endpoint, listEndpoint } from '@/app/services/http'
import type { ListedRestaurant } from '@/app/shops'
import { offerNumbers } from '@/restaurant/flashSale/offer'
import type { FlashSale } from '@/restaurant/flashSale/services'

/** The present flash sale, or the next one. */
export const getCurrentSale = endpoint<{}, FlashSale>({
  base: 'hbAddress',
  get: 'seckill/customer/list/seckill/activity',
  numbers: offerNumbers,
  token: 'header',
  quiet: true,
})

export type PromotionType = 'firstOrderDeduct' | 'reachAmountDeduct' | 'reachAmountDiscount'

/** A restaurant with a promotion. */
export interface PromotionRestaurant extends Pick<
  ListedRestaurant,
  'deliveryTime' | 'distance' | 'imgBrand' | 'rating' | 'restaurantId' | 'restaurantName'
> {
  /** The names of its promotions. */
  activityLabel?: string[]
  dishs?: {
    productId: number
    dishName: string
    dishNameEn?: string
    dishImgs: string
    dishPriceWithTax: number
  }[]
}

/** The restaurants with a promotion. The first page is 0. */
export const getPromotionRestaurants = listEndpoint<
  { pageNum: number; pageSize: number; promotionType: PromotionType },
  PromotionRestaurant
>({
  base: 'hbAddress',
  get: 'seckill/customer/list/activity/restaurant',
  numbers: ['productId', 'rating', 'restaurantId'],
  token: 'header',
  byFlag: true,
  quiet: true,
})
