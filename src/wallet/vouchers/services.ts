import type { VoucherOrder } from '@/app/orders'
import { endpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'
import type { OrderSubmitReply } from '@/checkout/order/services'
import type { VoucherProduct } from '@/restaurant/services'

/** All there is to know of a voucher on sale. */
export interface VoucherDetails extends VoucherProduct {
  vouchersNameEn?: string
  restaurantId: number
  /** Where that is. */
  countryCode?: string
  /** A path in the image store. */
  restaurantBrand: string
  /** The same, of what is eaten there. */
  imgTop?: string
  /** In tenths of the price, as Chinese readers count: 8.5 is 15 per cent off. */
  discount?: number
  fakeSales: number
  /** Whether several can be used at once. */
  useMultiply: string
  /** Two at most: whether and until when it can be given back. */
  refundType?: string[]
  /** Whether a table has to be booked. */
  needOrder: string
  /** For how long, at which times and for what it can be used. */
  expireDate: string
  useTime: string
  useType: string
  /** Its terms, with "::" between them. */
  useRules: string
  /** So many one user can buy in all. */
  maxBuy: number
  /** What its buyer agrees to, where there is something. */
  agreement?: string
}

/** A restaurant with one of its vouchers. Here the days are one text, with "::" between them. */
export interface VoucherOffer extends Pick<
  VoucherDetails,
  'restaurantId' | 'restaurantBrand' | 'currencySign' | 'replaceAmount' | 'vouchersName' | 'saleAmount'
> {
  restaurantName: string
  useDays?: string
}

export const getVoucherOffers = endpoint<{}, VoucherOffer[]>({
  base: 'restaurantAddress',
  get: 'restaurant/have/vouchers/list',
  quiet: true,
})

interface InLanguage {
  locale: string
}

export const getVoucher = endpoint<{ id: number | string } & InLanguage, VoucherDetails>({
  base: 'apiAddress',
  get: 'order/restaurant/vip/getVouchersDetails',
  quiet: true,
})

/** An order for vouchers. The services work out every amount themselves and refuse another one. */
export interface VoucherOrderPayload {
  openId: string
  userId: number
  currencySign: string
  consignee: string
  vouchersInfo: VoucherDetails
  vouchersCount: number
  /** "WALLET_PAY" where the wallet pays all of it. */
  payType: string
  payAmount: number
  walletPayAmount: number
  userHeadImg: string
  region: string
  /** The saved card, or nothing for a new one. */
  userToStripeId?: string
  platform: string
}
export const orderVouchers = endpoint<VoucherOrderPayload, OrderSubmitReply>({
  base: 'apiAddress',
  post: 'order/restaurant/vip/saveVouchersOrder',
  quiet: true,
})

/** The user's orders, of one status or with an empty one of all. */
export const getVoucherOrders = endpoint<{ userId: number; couponStatus: string } & InLanguage, VoucherOrder[]>({
  base: 'apiAddress',
  get: 'order/restaurant/vip/getRestCouponOrderList',
  quiet: true,
})

/** How many vouchers the user has that can be used. */
export const getVoucherCount = endpoint<{ userId: number } & InLanguage, number>({
  base: 'apiAddress',
  get: 'order/restaurant/vip/getRestCouponOrderCount',
  quiet: true,
})

export const cancelVoucherOrder = endpoint<{ orderTransactionId: string }, { result?: string }>({
  base: 'apiAddress',
  get: '/order/restaurant/vip/cancelRestCouponOrder',
  quiet: true,
})

/** What the restaurant takes for one voucher. */
export interface VoucherCode {
  vouchersCodeId: number | string
  isUsed: Flag
  isRefund: Flag
}

/** An order with the codes that were bought. */
export interface VoucherCodes extends Pick<
  VoucherOrder,
  'orderSn' | 'couponCount' | 'restaurantId' | 'restaurantName' | 'payAmount'
> {
  restaurantMobile: string
  /** Such as "2025-06-03 23:59:59". */
  deadlineDate: string
  couponDetail: VoucherDetails
  codeList: VoucherCode[]
  /** The buyer's phone. */
  mobile: string
  payTime: string
  /** Before anything was taken off. */
  payAmountOrig: number
}
export const getVoucherCodes = endpoint<{ orderTransactionId: string } & InLanguage, VoucherCodes>({
  base: 'apiAddress',
  get: 'order/restaurant/vip/getRestCouponOrderDetail',
  quiet: true,
})

export const getRestaurantAddress = endpoint<{ restaurantId: number } & InLanguage, { address: string }>({
  base: 'restaurantAddress',
  get: 'restaurant/vouchers/getRestaurantAddress',
  badCodes: [0],
  quiet: true,
})

/** Who gives something back or uses it, as the restaurant is told. */
interface Holder {
  userId: number
  nickName: string
  userHeadImg: string
}

/** Gives single codes back, with an answer for each. */
export const refundVoucherCodes = endpoint<
  Holder & { vouchersCodeIdList: VoucherCode['vouchersCodeId'][] },
  { success: 'true' | 'false' }[]
>({ base: 'apiAddress', post: 'order/vouchers/refund', asForm: true, token: 'header', quiet: true })

/** The vouchers of one kind that the user has and can use. */
export interface HeldVouchers {
  couponId: number
  vouchersName: string
  /** What one is worth. */
  vouchersPrice: number
  currencySign: string
  vouchersCount: number
  promotionDesc: string
  expiredTime: string
}
export const getHeldVouchers = endpoint<InLanguage, HeldVouchers[]>({
  base: 'apiAddress',
  get: 'order/restaurant/vip/getUsableVouchers',
  quiet: true,
})
export const spendHeldVouchers = endpoint<Holder & { useCount: number; useVouchers: HeldVouchers }>({
  base: 'apiAddress',
  post: 'order/restaurant/vip/useVouchers',
  asForm: true,
  token: 'header',
  quiet: true,
})
/** The same service gives several of one kind back. */
export const refundHeldVouchers = endpoint<Holder & { vouchersCount: number; refundVouchers: HeldVouchers }>({
  base: 'apiAddress',
  post: 'order/vouchers/refund',
  asForm: true,
  token: 'header',
  quiet: true,
})

export interface VoucherUse {
  vouchersName: string
  issueType: 'USE' | 'REFUND'
  vouchersCount: number
  useTime: string
}
export const getVoucherHistory = endpoint<{ userId: number } & InLanguage, VoucherUse[]>({
  base: 'apiAddress',
  get: 'order/restaurant/vip/useVouchersHistory',
  quiet: true,
})
