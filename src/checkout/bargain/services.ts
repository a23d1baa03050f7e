import { mapAnswers } from '@/app/services/answers'
import { endpoint } from '@/app/services/http'
import type { Restaurant } from '@/app/shops'
import type { Dish } from '@/restaurant/services'

/** What one friend took off a delivery fee. */
export interface FeeCut {
  nickName: string
  avatarUrl?: string
  cutDateTime: string
  cutAmount: number
}

/** A delivery fee that friends can cut, and the restaurant of the order. */
export interface FeeBargain {
  userId: number
  nickName: string
  avatarUrl?: string | null
  /** The order is the reader's own. */
  isShareUser?: true | null
  /** The reader can cut the fee now. */
  canCut: boolean
  /** At most, so far, and still possible. */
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

export const getFeeBargain = mapAnswers(
  endpoint<{ cutTransactionId: string; userId: number; countryCode: string; locale: string }, FeeBargain>({
    base: 'apiAddress',
    get: 'order/deliveryfee/cut/info',
    numbers: ['canCutAmount', 'cutAmount', 'dishId', 'leftAmount', 'restaurantId', 'userId'],
    quiet: true,
  }),
  (bargain) => bargain && { ...bargain, cutList: bargain.cutList ?? [] },
)

interface FeeCutReply {
  success: boolean
  cutList?: FeeCut[]
  /** What this cut took off. */
  cutAmount?: number
  /** Why it took nothing off. */
  message?: string
}
export const cutFee = endpoint<
  { cutTransactionId: string; userId: number; nickName: string; avatarUrl: string },
  FeeCutReply
>({
  base: 'apiAddress',
  post: 'order/deliveryfee/cut',
  numbers: ['cutAmount'],
  asForm: true,
  token: 'header',
  quiet: true,
})

/** The link that invites friends to a bargain. */
export const getBargainLink = endpoint<{ cutTransactionId: string; locale: string }, string>({
  base: 'apiAddress',
  get: 'deliveryFee/getShareLink',
  quiet: true,
})
