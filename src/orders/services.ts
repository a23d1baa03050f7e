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

export interface AftersaleProblem {
  id: number
  problem: string
  /** 1: also for orders that were picked up. */
  problemType: number
  displaySequence: number
  appealVOS: AftersaleAppeal[]
}

/** What the user would like to be done about a problem. */
export interface AftersaleAppeal {
  /** "1" corrects the address, "2" is about single dishes. */
  id: string
  problemId: number
  appeal: string
  displaySequence: number
}

export interface AftersaleRequest {
  /** The user's words, or the right address. */
  additionalDescription: string
  appeal: string
  appealId: string
  email: string
  items: { orderId: string; orderItemId: string; quantity: number }[]
  /** The user's id. */
  memberId: string
  orderId: string
  phone: string
  photoUrlList: string[]
  problem: string
  problemId: number
  /** 1: to the balance. */
  refundMethod: 1 | '1'
}

export interface AftersaleDetail {
  /** 1 and 2 under way, 3, 4 and 6 completed, 5 withdrawn by the user. */
  aftersaleStatus: number
  problem: string
  appeal: string
  additionalDescription: string
  /** 0 no refund, 1 to the balance, others the way the order was paid. */
  refundMethod: number
  refundAmount: number
  /** 1 no refund to show, above 1 refunded. */
  refundStatus: number
  /** Empty until the operator's people have answered. */
  auditorResponse: string
  couponVOList?: CompensationCoupon[]
  submitTime?: AftersaleTime
  lastUpdateTime?: AftersaleTime
}

/** Red packets that make up for the trouble. */
export interface CompensationCoupon {
  nominalValue: number
  couponName: string
  quantity: number
  /** 1 issued, others withdrawn. */
  issueStatus: number
}

export interface AftersaleTime {
  year: number
  monthValue: number
  dayOfMonth: number
  hour: number
  minute: number
  second: number
}

export interface AftersaleDeadline {
  /** The request that the order already has. */
  aftersaleId?: number
  deadline?: string
}

/** The coins that a review earns. */
export interface CoinRule {
  textCommentCoin: number
  pictureCommentCoin: number
  recommendDishCommentCoin: number
}

export const getProblems = endpoint<{}, AftersaleProblem[]>({
  base: 'afterSaleAddress', get: 'aftersale/listAftersaleProblem', loading: 'common.loading',
})

export const submitApply = endpoint<AftersaleRequest>({
  base: 'afterSaleAddress', post: 'aftersale/customerSubmitAftersale', tells: true, loading: 'common.waiting',
})

export const cancleApply = endpoint<{ aftersaleOrderId: string }>({
  base: 'afterSaleAddress', get: 'aftersale/customerCancelAftersaleOrder', loading: 'common.loading',
})

export const getDetail = endpoint<{ aftersaleOrderId: string }, AftersaleDetail>({
  base: 'afterSaleAddress', get: 'aftersale/customerGetAftersaleOrderDetail', loading: 'common.loading',
})

export const getApplyDeadLine = endpoint<{ orderId: string }, AftersaleDeadline>({
  base: 'afterSaleAddress', get: 'aftersale/getAftersaleDeadline', loading: 'common.loading',
})

export const getGoldNum = endpoint<{}, CoinRule>({ base: 'hbAddress', get: 'commentCoin/getCoinRule', quiet: true })
