import { endpoint } from '@/app/http'
import type { MemberCardType } from '@/app/memberCards'

/** A membership among the user's orders. */
export interface MemberCardOrder {
  orderTransactionId: string
  orderSn: string
  orderType: 'MEMBER_CARD'
  memberCardType: MemberCardType
  orderTime: string
  /** 0 to be paid, 1 paid, 2 cancelled, 3 cancelled because nobody paid in time. */
  payStatus: string | number
  payAmount: number
  /** The order renews a subscription that a card pays. */
  isSubscribed?: boolean
  /** When an unpaid order is cancelled. */
  autoCancelTime?: string
  /** The number of items. */
  useLimit?: number
}

/** The coins that a review earns. */
export interface ReviewCoins {
  textCommentCoin: number
  pictureCommentCoin: number
  recommendDishCommentCoin: number
}

export const getReviewCoins = endpoint<{}, ReviewCoins>({ base: 'hbAddress', get: 'commentCoin/getCoinRule', quiet: true })
