import { endpoint } from '@/app/services/http'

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

interface PromotionCodeAnswer {
  /** What the code takes off the dishes; nothing if it doesn't apply. */
  promotionAmount?: number
  /** Why it doesn't apply. */
  message?: string
}

export const checkPromotionCode = endpoint<PromotionCodeCheck, PromotionCodeAnswer>({
  base: 'hostName',
  post: 'divudodu/order/promotion/code',
  numbers: ['promotionAmount'],
  quiet: true,
})
