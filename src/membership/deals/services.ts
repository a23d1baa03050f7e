import type { MemberCardType } from '@/app/memberCards'
import { needsData } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'

/** "MEMBER_CARD_REDAZAV": the partner's. Any other: one of the operator's own. */
type CouponType = '' | 'MEMBER_CARD' | 'MEMBER_CARD_REDAZAV'

/** A restaurant with vouchers for members who eat there. Without a list of them, it has the fields of its only one. */
export interface DineInDeal extends Partial<DealVoucher> {
  restaurantId: number | string
  restaurantName: string
  restaurantNameEn: string
  restaurantAddress: string
  imgBrand?: string
  couponType?: CouponType
  vouchers?: DealVoucher[]
  /** The name of a promotion. */
  promName?: string
}

export interface DealVoucher {
  voucherId: number | string
  used?: boolean
  label?: string
  labelEn?: string
  desc?: string
  descEn?: string
}

type SortOrder = 'asc' | 'desc' | ''

/** "desc" puts the best first: the most popular, or the nearest. */
export interface DealSorting {
  sortByActivity?: SortOrder
  sortByDistance?: SortOrder
}

export interface DealSearch extends DealSorting {
  cardType: MemberCardType
  name: string
  /** Deals with any of them are found. */
  labels: string[]
  userLat: number
  userLng: number
  /** From 1. */
  pageNo: number
  pageSize: number
}

interface FoundDeals {
  dineInDiscountVoucherList?: DineInDeal[]
}
interface DealPage extends FoundDeals {
  /** How many there are on all pages. */
  dineInDiscountCount?: number
}

export interface VoucherDetail {
  image?: string
  label?: string
  labelEn?: string
  description?: string
  descriptionEn?: string
  /** The name of a partner's deal. */
  vouchersName?: string
  vouchersNameEn?: string
  /** The code for the counter. */
  vouchersCodeId?: string | number
  validateEndTime?: string
  restaurantName?: string
  restaurantNameEn?: string
  restaurantAddress?: string
  restaurantPhone?: string
  /** Opening hours, one line each. */
  businessTimeDesc?: string[]
  useDays?: string
  /** From when until when on each day: "11:30" and "14:30". */
  useStartTime?: string
  useEndTime?: string
  /** Empty or 0: as often as the member likes. */
  availableTimes?: number | string
  /** It can be used for so many days after the membership was bought. */
  useExpireDays?: number | string
  useRules?: string
  useRulesEn?: string
  /** "TRUE": two for the price of one. */
  redazavExchange?: string
}

export interface PartnerDeal {
  /** The id of its voucher. */
  id: number | string
  vouchersName: string
  vouchersNameEn?: string
  /** About how much it saves. */
  replaceAmount?: number | string
  couponType?: CouponType
  used?: boolean
}

const quietly = { base: 'hostName', quiet: true } as const

export const getDeals = endpoint<{ memberCardType: MemberCardType; pageNo: number; pageSize: number }, DealPage>({
  ...quietly,
  get: 'zazoverevezur/member/card/getDineInDiscountVoucherList',
  numbers: ['dineInDiscountCount'],
  token: 'header',
})

export const searchDeals = endpoint<DealSearch, FoundDeals>({
  ...quietly,
  post: 'zazoverevezur/member/card/search',
})

/** The labels that contain `name`. */
export const getDealLabels = listEndpoint<{ cardType: MemberCardType; name: string }, string>({
  ...quietly,
  get: 'zazoverevezur/member/card/:cardType/getVoucherLabelList',
  badCodes: [0],
  token: 'header',
})

/** Words or labels that many search for. */
export const getPopularSearches = listEndpoint<{ type: 'keywords' | 'label'; memberCardType: MemberCardType }, string>({
  ...quietly,
  get: 'zazoverevezur/member/card/getMemberCardSearchKeywords',
})

export const getMemberVoucher = needsData(
  endpoint<{ voucherId: string; memberCardType: MemberCardType }, VoucherDetail>({
    ...quietly,
    get: 'zazoverevezur/member/card/getDineInDiscountCardDetail',
    token: 'header',
  }),
)

export interface VoucherToUse {
  voucherId: string
  memberCardType: MemberCardType
  couponType: string
}

/**
 * Uses a voucher at the counter, and answers the order that the services make of it. They answer a request that comes again
 * with the same order.
 */
export const applyVoucher = endpoint<VoucherToUse & { requestId: string }, { orderTransactionId?: string | number }>({
  ...quietly,
  get: 'divudodu/api/memberCard/dineInDiscountVoucher/:voucherId/verify',
  token: 'header',
  byFlag: true,
  patience: 15_000,
})

export const getPartnerDeals = endpoint<{ resId: string }, { vouchers?: PartnerDeal[]; expireDate?: string }>({
  ...quietly,
  get: 'divudodu/api/memberCard/:resId/getRedazavVoucherList',
  token: 'header',
})
