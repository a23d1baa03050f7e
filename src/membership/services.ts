import type { AdBanner } from '@/app/ads'
import type { BillCycle, MemberCardPrice, MemberCardType } from '@/app/memberCards'
import { needsData, optional } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'
import { oncePerIntent } from '@/app/services/oncePerIntent'
import type { OrderSubmitReply } from '@/checkout/order/services'
import type { Subscription } from '@/checkout/pay/web/addresses'
import type { DineInDeal } from './deals/services'

/** What a card gives to its holder. */
export interface CardBenefits {
  /** One benefit each. */
  activityRuleList?: string[]
  activityRuleEnList?: string[]
  deliveryFeeCount?: number
  localDealsCount?: number
}

/** What a card gives to its holder, with the deals that belong to it. */
export interface CardWithDeals extends CardBenefits {
  dineInDiscountCount?: number
  dineInDiscountVoucherList?: DineInDeal[]
  localDealsVoucherList?: DineInDeal[]
}

/** A card on sale. */
export interface MemberCard extends CardBenefits {
  priceInfo?: MemberCardPrice
}

/** A card that the user has. */
export interface HeldCard extends CardBenefits {
  /** The last day that is paid for: "2025-04-05". A subscription is charged again then. */
  nextPayTime: string
  billCycle: BillCycle
  price: number
  /** The price of the first month, if that was cheaper. */
  firstMonthPrice?: number
  payType?: string
  /** The subscription has ended, and isn't charged any more. */
  cancelSubscribed?: boolean
}

/** A period that a card can be bought for. */
export interface Plan {
  billCycle: BillCycle
  price: number
  /** The price of the first period, if that is cheaper. */
  firstlyPrice?: number
  /** The part of the price that it saves: 0.17 for 17%. */
  save?: number
}

/** A partner's card that can be bought together with the membership. */
export interface PartnerCard {
  cardId: number
  cardName: string
  cardNameEn: string
  salePrice: number
}

/** An order for a card. The services work out its price themselves, and refuse it if it differs. */
export interface CardOrderPayload {
  /** The operator's own card unless given. */
  cardType?: MemberCardType
  billCycle: BillCycle
  payType: string
  /** The card is renewed, and charged again, until the user ends that. */
  agreeSubscribe: boolean
  openId: string
  encryptedUserId: string | number
  platform: string
  /** With two decimals. The number 0 where a card is redeemed. */
  price: string | 0
  currencySign: string
  isFirst: boolean
  userEmail: string
  unionCardIdList: number[]
  promotionCode: string
}

const quietly = { base: 'hostName', quiet: true } as const

const cardNumbers = [
  'deliveryFeeCount',
  'dineInDiscountCount',
  'firstMonthPrice',
  'firstPrice',
  'localDealsCount',
  'originPrice',
  'price',
]

export const getMemberCard = optional(
  endpoint<{ memberCardType: MemberCardType }, MemberCard>({
    ...quietly,
    get: 'zazoverevezur/member/card/v2/getMemberCardDetail',
    numbers: cardNumbers,
  }),
  {},
)

/** Refuses if the user doesn't have this card. */
export const getHeldCard = needsData(
  endpoint<{ memberCardType: MemberCardType }, HeldCard>({
    ...quietly,
    get: 'divudodu/api/memberCard/v2/getInfo',
    numbers: cardNumbers,
    token: 'header',
  }),
)

/** The older services for both. Only they have the deals. */
export const getMemberCardWithDeals = endpoint<{ memberCardType: MemberCardType }, CardWithDeals | undefined>({
  ...quietly,
  get: 'zazoverevezur/member/card/getMemberCardDetail',
  numbers: cardNumbers,
  token: 'header',
})
export const getHeldCardWithDeals = needsData(
  endpoint<{ memberCardType: MemberCardType }, HeldCard & CardWithDeals>({
    ...quietly,
    get: 'divudodu/api/memberCard/:memberCardType/getInfo',
    numbers: cardNumbers,
    token: 'header',
  }),
)

export const getPlans = listEndpoint<{ memberCardType: MemberCardType }, Plan>({
  ...quietly,
  get: 'zazoverevezur/member/card/getMemberCardPricePlan',
  numbers: ['firstlyPrice', 'price', 'save'],
  token: 'header',
})

/** A plan that is ordered but not paid. */
export type UnpaidPlan = Pick<Plan, 'billCycle' | 'price'>

export const getUnpaidPlan = endpoint<{ memberCardType: MemberCardType }, UnpaidPlan | undefined>({
  ...quietly,
  get: 'divudodu/api/memberCard/v2/didNotPay',
  numbers: ['price'],
  token: 'header',
})

export const getPartnerCards = listEndpoint<{}, PartnerCard>({
  ...quietly,
  get: 'zazoverevezur/member/card/getUnionCard',
  numbers: ['cardId', 'salePrice'],
})

/** Checks an invitation code, for the chosen plan if there is one. */
export const checkInvitationCode = endpoint<{ code: string; billCycle?: BillCycle | '' }>({
  ...quietly,
  get: 'divudodu/api/memberCard/promotionCode/:code/verify',
})

export const orderCard = oncePerIntent<CardOrderPayload, OrderSubmitReply & Subscription>({
  ...quietly,
  post: 'divudodu/order/unifiedOrder/memberCard/commit',
})

/** Ends all subscriptions of the user. The cards stay until the end of what is paid. */
export const endSubscription = endpoint({
  ...quietly,
  post: 'divudodu/order/unifiedOrder/memberCard/cancelSubscribe',
  token: 'header',
  byFlag: true,
  loading: 'extra.loading',
})

/** Cancels an unpaid order. */
export const cancelCardOrder = endpoint<{ transactionId: string; cancelReason: '' }>({
  ...quietly,
  post: 'divudodu/order/unifiedOrder/memberCard/cancel',
  token: 'header',
  byFlag: true,
  loading: 'extra.loading',
})

/** Without an entry, users in this place can't invite friends. The services answer with several codes; 0 is a refusal. */
export const getInvitations = listEndpoint<{ countryCode: string; city: string }, AdBanner>({
  base: 'apiAddress',
  post: 'common/ad/listInviteNewUserAd',
  badCodes: [0],
  token: 'header',
  quiet: true,
})
