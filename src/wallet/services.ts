import { endpoint, listEndpoint, type EndpointSpec } from '@/app/services/http'
import { oncePerIntent } from '@/app/services/oncePerIntent'
import type { Grant } from '@/app/wallet'
import type { PayType } from '@/checkout/pay/choose/payTypes'
import type { PayAnswer } from '@/checkout/pay/payStep'

/** The picture that leads from the red packets to the membership, in each language. */
interface MembershipEntrance {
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

/** A red packet to open: that of an order which was shared, or that of an invitation to the app. */
export type SharedPacket = { shareUserId: string } & (
  | { userAction: 'share_order'; shareOrderTransactionId: string; countryCode: string }
  | { userAction: 'share_smallprogram' }
)

/** A person who opened a red packet, and got a part of it. */
export interface Claimer {
  avatarUrl: string
  nickName: string
  issueDate: string
  currencySign: string
  issueAmount: number
}

interface ClaimReply extends Grant {
  obtainedList?: Claimer[]
  /** The result, in words for the user. */
  message?: string
}
export const claimRedPacket = endpoint<{ userId: number } & SharedPacket, ClaimReply>({
  base: 'hbAddress',
  get: 'promotion/redpackage/obtain',
  numbers: ['amount', 'issueAmount'],
  quiet: true,
})

/** Takes the `outTradeNo` of the transaction. */
export const refundTransaction = endpoint<{ orderTransactionId: string }>({
  base: 'apiAddress',
  get: 'order/applicationRefund',
  okCodes: [2000],
  token: 'header',
  quiet: true,
})

export const getTopUpPayTypes = endpoint<{}, { topupPayTypeList?: PayType[] }>({
  base: 'apiAddress',
  get: 'order/systemconfig/topuptype/list',
  quiet: true,
})

/** A reward for topping up at least a certain amount. */
export interface TopUpTier {
  topupAmount: number
  rewardAmount: number
}

/** The operator sells top-ups. To these services it is a restaurant. */
export const OPERATOR = 1000

export const getTopUpTiers = listEndpoint<{ restaurantId: number }, TopUpTier>({
  base: 'walletAddress',
  get: 'getRestaurantTopUpConfig',
  numbers: ['rewardAmount', 'topupAmount'],
  okCodes: [2001],
  quiet: true,
})
export const getTopUpHint = endpoint<{ restaurantId: number }, string>({
  base: 'walletAddress',
  get: 'getTopUpLladderDescription',
  quiet: true,
})

export interface TopUpPayload {
  userId: number
  openId: string
  /** The name of the pay type. */
  issueTypeDesc: string
  issueAmount: number
  issueAmountOrig: number
  /** The currency that the user saw. */
  currencySign: string
  payType: string
  remark: 'Topup-System-Wallet'
  restaurantId: number
  restaurantType: 'restaurant'
  /** Only for cards: the id of a saved card, or an empty text for a new one. */
  userToStripeId?: string
  platform: string
}

/** All that the payment of a top-up needs. The later transaction has the same `transactionId`. */
interface TopUpReply extends PayAnswer {
  payType: string
  transactionId: string
  timeStamp?: string
  package?: string
  paySign?: string
  prepayId?: string
}

export const topUp = oncePerIntent<TopUpPayload, TopUpReply>({
  base: 'walletAddress',
  post: 'wallet/user/topup',
  asForm: true,
  token: 'header',
  quiet: true,
})

/** A partner keeps money for users, who can withdraw it. The session tells the partner who they are. */
const ofPartner: Pick<EndpointSpec, 'base' | 'token' | 'okCodes' | 'quiet'> = {
  base: 'withdrawalAddress',
  token: 'header',
  okCodes: [0],
  quiet: true,
}

/** How much can be withdrawn. */
export const getWithdrawable = endpoint<{ user_id: number }, { yue: number | string }>({
  ...ofPartner,
  get: 'wxapi/davidu/qianbao',
})

/** A bank account to which money can be sent. */
export interface WithdrawalCard {
  yinhang: string
  cardnumber: string
}
export const getWithdrawalCards = listEndpoint<{ user_id: number }, WithdrawalCard>({
  ...ofPartner,
  // Only the answers about money have a code that means something.
  badCodes: [],
  get: 'wxapi/davidu/kalist',
})
export const withdraw = oncePerIntent<{ user_id: number; jine: string; bankname: string; cardnumber: string }>({
  ...ofPartner,
  post: 'wxapi/davidu/tixian',
})
