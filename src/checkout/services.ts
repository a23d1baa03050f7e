import { endpoint } from '@/app/http'
import type { PayType } from './payTypes'

export interface PayTypes {
  payTypeList: PayType[]
  /** Those for mall goods that nobody delivers. */
  payTypeListV3?: PayType[]
}

export interface PromotionCodeCheck {
  dishIds: number[]
  orderType: 'restaurant' | 'shop'
  restaurants: number[]
  userId: number
  dishAmount: number
  deliveryFee: number
  promotionCode: string
  payAmountOrig: number | string
}

export interface PromotionCodeAnswer {
  /** What the code takes off the dishes. A code that doesn't apply has none. */
  promotionAmount?: number
  /** Why it doesn't apply. */
  message?: string
}

/** The pay types of everything that isn't a meal: memberships, vouchers, flash sales. */
export const getPayTypes = endpoint<{}, PayTypes>({ base: 'apiAddress', get: 'unified/order/paytype/list' })

export const checkPromotionCode = endpoint<PromotionCodeCheck, PromotionCodeAnswer>({
  base: 'hostName', post: 'divudodu/order/promotion/code', quiet: true,
})
