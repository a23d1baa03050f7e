import { endpoint, type EndpointSpec } from '@/app/services/http'
import type { Grant } from '@/app/wallet'
import type { PayType } from '@/checkout/pay/choose/payTypes'
import type { PayAnswer } from '@/checkout/pay/payStep'

/** The picture that leads from the red packets to the membership, one for each language. */
export interface MembershipEntrance {
  isActive: boolean
  /** The user has a membership. */
  ordered: boolean
  entrancePic: string
  entrancePicEn: string
  entrancePicVn: string
}

export const getMembershipEntrance = endpoint<{}, MembershipEntrance>({
  base: 'hostName',
  get: 'zazoverevezur/member/card/activity/check',
  quiet: true,
  patience: 3000,
})

/** Whose red packet somebody would like a part of: for an order that was shared, or for an invitation to the app. */
export type SharedPacket = { shareUserId: string } & (
  | { userAction: 'share_order'; shareOrderTransactionId: string; countryCode: string }
  | { userAction: 'share_smallprogram' }
)

/** Someone who got a part of it. */
export interface Claimer {
  avatarUrl: string
  nickName: string
  issueDate: string
  currencySign: string
  issueAmount: number
}

interface ClaimReply extends Grant {
  obtainedList?: Claimer[]
  /** What became of it, in words for the user. */
  message?: string
}
export const claimRedPacket = endpoint<{ userId: number } & SharedPacket, ClaimReply>({
  base: 'hbAddress',
  get: 'promotion/redpackage/obtain',
  quiet: true,
})

/** Takes what the transaction's `outTradeNo` names. */
export const refundTransaction = endpoint<{ orderTransactionId: string }>({
  base: 'apiAddress',
  get: 'order/applicationRefund',
  okCodes: [2000],
  token: 'header',
  quiet: true,
})

export const getTopUpPayTypes = endpoint<{}, { topupPayTypeList: PayType[] }>({
  base: 'apiAddress',
  get: 'order/systemconfig/topuptype/list',
  quiet: true,
})

/** Who tops up by so much gets something more. */
export interface TopupTier {
  topupAmount: number
  rewardAmount: number
}

/** Top-ups are sold by the operator, who is a restaurant to these services. */
export const OPERATOR = 1000

export const getTopUpTiers = endpoint<{ restaurantId: number }, TopupTier[]>({
  base: 'walletAddress',
  get: 'getRestaurantTopUpConfig',
  okCodes: [2001],
  quiet: true,
})
export const getTopUpHint = endpoint<{ restaurantId: number }, string>({
  base: 'walletAddress',
  get: 'getTopUpLladderDescription',
  quiet: true,
})

export interface TopupPayload {
  userId: number
  openId: string
  /** The name of the pay type. */
  issueTypeDesc: string
  issueAmount: number
  issueAmountOrig: number
  payType: string
  remark: 'Topup-System-Wallet'
  restaurantId: number
  restaurantType: 'restaurant'
  /** For cards: the saved one, or nothing for a new one. */
  userToStripeId?: string
  platform: string
}

/** What the payment of a top-up needs. Its `transactionId` is that of the later transaction, too. */
export interface TopupReply extends PayAnswer {
  payType: string
  transactionId: string
  timeStamp?: string
  package?: string
  paySign?: string
  prepayId?: string
}

export const topUp = endpoint<TopupPayload, TopupReply>({
  base: 'walletAddress',
  post: 'wallet/user/topup',
  asForm: true,
  token: 'header',
  quiet: true,
})

/** A partner keeps money that users can have sent to their bank. He knows them by the session. */
const ofPartner: Pick<EndpointSpec, 'base' | 'token' | 'okCodes' | 'quiet'> = {
  base: 'withdrawalAddress',
  token: 'header',
  okCodes: [0],
  quiet: true,
}

/** What can be withdrawn. */
export const getWithdrawable = endpoint<{ user_id: number }, { yue: number | string }>({
  ...ofPartner,
  get: 'wxapi/davidu/qianbao',
})

/** A bank account, by its bank and its number. */
export interface WithdrawalCard {
  yinhang: string
  cardnumber: string
}
export const getWithdrawalCards = endpoint<{ user_id: number }, WithdrawalCard[]>({
  ...ofPartner,
  get: 'wxapi/davidu/kalist',
})
export const withdraw = endpoint<{ user_id: number; jine: string; bankname: string; cardnumber: string }>({
  ...ofPartner,
  post: 'wxapi/davidu/tixian',
})
