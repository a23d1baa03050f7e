import type { AdBanner } from '@/app/ads'
import type { BillCycle, MemberCardPrice, MemberCardType } from '@/app/memberCards'
import type { MembershipOrder } from '@/app/orders'
import { endpoint } from '@/app/services/http'

export interface MemberCard {
  priceInfo?: MemberCardPrice
  /** One benefit each. */
  activityRuleList?: string[]
  activityRuleEnList?: string[]
  deliveryFeeCount?: number
  localDealsCount?: number
}

/** A partner's card that can be bought together with the membership. */
export interface PartnerCard {
  cardId: number
  cardName: string
  cardNameEn: string
  salePrice: number
}

export interface MemberCardOrderDetail extends MembershipOrder {
  billCycle: BillCycle
  /** The regular price of a month. */
  sellPrice: number
  firstMonthPrice?: number
  /** 1: the order pays `firstMonthPrice`. */
  enjoyFirstPromotion: number
  unionCardList?: { name: string; sellPrice: number }[]
  payType: string
  payTypeDesc: string
  payTypeCode: string
}

/** A restaurant with a discount for members who eat there. */
export interface DineInDeal {
  restaurantId: number
  restaurantName: string
  restaurantNameEn: string
  restaurantAddress: string
  imgBrand?: string
  /** "MEMBER_CARD_REDAZAV": a deal of the partner's. Any other: one of the operator's own. */
  couponType?: '' | 'MEMBER_CARD' | 'MEMBER_CARD_REDAZAV'
  vouchers?: DealVoucher[]
  /** `voucherId` and `used` are here if there are no `vouchers`. */
  voucherId?: number
  used?: boolean
}

export interface DealVoucher {
  voucherId: number
  used: boolean
  label?: string
  labelEn?: string
  desc?: string
  descEn?: string
}

type SortOrder = 'asc' | 'desc' | ''

export interface DealSearch {
  cardType: MemberCardType
  name: string
  labels: string[]
  sortByActivity?: SortOrder
  sortByDistance?: SortOrder
  userLat: number
  userLng: number
  /** From 1. */
  pageNo: number
  pageSize: number
}

export const getMemberCard = endpoint<{ memberCardType: MemberCardType }, MemberCard>({
  base: 'hostName',
  get: 'zazoverevezur/member/card/v2/getMemberCardDetail',
  loading: 'common.loading',
})

export const getPartnerCards = endpoint<{}, PartnerCard[]>({
  base: 'hostName',
  get: 'zazoverevezur/member/card/getUnionCard',
})

/** Checks an invitation code, for the chosen plan if there is one. */
export const checkInvitationCode = endpoint<{ code: string; billCycle?: BillCycle | '' }>({
  base: 'hostName',
  get: 'divudodu/api/memberCard/promotionCode/:code/verify',
  quiet: true,
  loading: 'common.loading',
})

export const getMemberCardOrder = endpoint<{ orderTransactionId: string }, MemberCardOrderDetail>({
  base: 'hostName',
  get: 'divudodu/api/memberCard/orderDetail',
  loading: 'common.loading',
})

export const searchDeals = endpoint<DealSearch, { dineInDiscountVoucherList?: DineInDeal[] }>({
  base: 'hostName',
  post: 'zazoverevezur/member/card/search',
  loading: 'common.waiting',
})

/** Words or labels that many search for. */
export const getPopularSearches = endpoint<{ type: 'keywords' | 'label'; memberCardType: MemberCardType }, string[]>({
  base: 'hostName',
  get: 'zazoverevezur/member/card/getMemberCardSearchKeywords',
  loading: 'common.loading',
})

/** Without an entry, users in this place can't invite friends. */
export const getInvitations = endpoint<{ countryCode: string; city: string }, AdBanner[]>({
  base: 'apiAddress',
  post: 'common/ad/listInviteNewUserAd',
  token: 'header',
  quiet: true,
})
