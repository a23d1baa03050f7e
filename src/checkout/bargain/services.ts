import { endpoint } from '@/app/services/http'
import type { Restaurant } from '@/app/shops'
import type { Dish } from '@/restaurant/services'

/** A friend has taken something off a delivery fee. */
export interface FeeCut {
  nickName: string
  avatarUrl?: string
  cutDateTime: string
  cutAmount: number
}

/** How far friends have cut the delivery fee of somebody's order, and what is ordered there. */
export interface FeeBargain {
  userId: number
  nickName: string
  avatarUrl?: string | null
  /** Who asks is the one whose order it is. */
  isShareUser?: true | null
  /** Who asks can cut now. */
  canCut: boolean
  /** In all, so far, and what is left of it. */
  canCutAmount: number
  cutAmount: number
  leftAmount: number
  cutList: FeeCut[]
  canRule?: string
  message?: string
  currencySign?: string
  restaurantInfo?: Pick<Restaurant, 'restaurantId' | 'restaurantName' | 'imgBrand'> & {
    promotion?: { content?: { name: string }[] }
  }
  recommendDishList?: Pick<Dish, 'dishId' | 'restaurantId' | 'dishName' | 'dishImgs' | 'dishPrice'>[]
}

export const getFeeBargain = endpoint<
  { cutTransactionId: string; userId: number; countryCode: string; locale: string },
  FeeBargain
>({ base: 'apiAddress', get: 'order/deliveryfee/cut/info', quiet: true })

interface FeeCutReply {
  success: boolean
  cutList?: FeeCut[]
  /** What this one took off. */
  cutAmount?: number
  /** Why it took nothing off. */
  message?: string
}
export const cutFee = endpoint<
  { cutTransactionId: string; userId: number; nickName: string; avatarUrl: string },
  FeeCutReply
>({ base: 'apiAddress', post: 'order/deliveryfee/cut', asForm: true, token: 'header', quiet: true })

/** The address by which friends come to it. */
export const getBargainLink = endpoint<{ cutTransactionId: string; locale: string }, string>({
  base: 'apiAddress',
  get: 'deliveryFee/getShareLink',
  quiet: true,
})
