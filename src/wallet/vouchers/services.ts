import { voucherOrderNumbers, type VoucherOrder } from '@/app/orders'
import { mapAnswers } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'
import { oncePerIntent } from '@/app/services/oncePerIntent'
import type { Flag } from '@/app/shops'
import type { OrderSubmitReply } from '@/checkout/order/services'
import type { VoucherProduct } from '@/restaurant/services'

/** A voucher on sale, with all its details. */
export interface VoucherDetails extends VoucherProduct {
  restaurantId: number
  /** A path in the image store. */
  restaurantBrand: string
  /** The price in tenths of the value: 8.5 is 15 per cent off. */
  discount?: number
  fakeSales: number
  /** Says whether several can be used at once. */
  useMultiply: string
  /** Says whether and until when it can be refunded, in two texts at most. */
  refundType?: string[]
  /** Says whether a table has to be booked. */
  needOrder: string
  /** These say for how long, at which times and for what it can be used. */
  expireDate: string
  useTime: string
  useType: string
  /** Its terms, with "::" between them. */
  useRules: string
  /** The most that one user can buy in all. */
  maxBuy: number
  /** The terms that buyers have to accept, if there are any. */
  agreement?: string
}

const voucherNumbers = ['couponId', 'discount', 'fakeSales', 'maxBuy', 'replaceAmount', 'restaurantId', 'saleAmount']

/** A restaurant with one of its vouchers. */
export interface VoucherOffer extends Pick<
  VoucherDetails,
  | 'restaurantId'
  | 'restaurantBrand'
  | 'currencySign'
  | 'replaceAmount'
  | 'vouchersName'
  | 'vouchersNameEn'
  | 'saleAmount'
> {
  restaurantName: string
  restaurantAddress?: string
  /** With "::" between the days. */
  useDays?: string
}

export const getVoucherOffers = listEndpoint<{}, VoucherOffer>({
  base: 'restaurantAddress',
  get: 'restaurant/have/vouchers/list',
  numbers: voucherNumbers,
  quiet: true,
})

interface InLanguage {
  locale: string
}

export const getVoucher = endpoint<{ id: number | string } & InLanguage, VoucherDetails>({
  base: 'apiAddress',
  get: 'order/restaurant/vip/getVouchersDetails',
  numbers: voucherNumbers,
  quiet: true,
})

/** An order for vouchers. The services work out every amount themselves, and refuse an order with other amounts. */
export interface VoucherOrderPayload {
  openId: string
  userId: number
  currencySign: string
  consignee: string
  vouchersInfo: VoucherDetails
  vouchersCount: number
  /** "WALLET_PAY" if the wallet pays the whole price. */
  payType: string
  payAmount: number
  walletPayAmount: number
  userHeadImg: string
  region: string
  /** Only for cards: the id of a saved card, or an empty text for a new one. */
  userToStripeId?: string
  platform: string
}
export const orderVouchers = oncePerIntent<VoucherOrderPayload, OrderSubmitReply>({
  base: 'apiAddress',
  post: 'order/restaurant/vip/saveVouchersOrder',
  quiet: true,
})

/** The user's orders of one status, or all of them if the status is empty. */
export const getVoucherOrders = listEndpoint<{ userId: number; couponStatus: string } & InLanguage, VoucherOrder>({
  base: 'apiAddress',
  get: 'order/restaurant/vip/getRestCouponOrderList',
  numbers: voucherOrderNumbers,
  quiet: true,
})

/** How many vouchers the user has that can be used. */
export const getVoucherCount = endpoint<{ userId: number } & InLanguage, number>({
  base: 'apiAddress',
  get: 'order/restaurant/vip/getRestCouponOrderCount',
  numbers: ['data'],
  quiet: true,
})

export const cancelVoucherOrder = endpoint<{ orderTransactionId: string }, { result?: string }>({
  base: 'apiAddress',
  get: '/order/restaurant/vip/cancelRestCouponOrder',
  quiet: true,
})

/** The code of one voucher, which the restaurant scans. */
export interface VoucherCode {
  vouchersCodeId: number | string
  isUsed: Flag
  isRefund: Flag
}

/** An order with the codes of its vouchers. */
export interface VoucherCodes extends Pick<
  VoucherOrder,
  'orderSn' | 'couponCount' | 'restaurantId' | 'restaurantName' | 'payAmount'
> {
  restaurantMobile: string
  /** Such as "2025-06-03 23:59:59". */
  deadlineDate: string
  couponDetail: VoucherDetails
  /** Empty until the order is paid. */
  codeList: VoucherCode[]
  /** The buyer's phone number. */
  mobile: string
  payTime: string
  /** The price before discounts. */
  payAmountOrig: number
}
export const getVoucherCodes = mapAnswers(
  endpoint<{ orderTransactionId: string } & InLanguage, VoucherCodes | undefined>({
    base: 'apiAddress',
    get: 'order/restaurant/vip/getRestCouponOrderDetail',
    numbers: [...voucherNumbers, ...voucherOrderNumbers, 'payAmountOrig'],
    quiet: true,
  }),
  (order) => {
    const { codeList = [], couponCount = codeList.length } = order ?? {}
    return order && { ...order, codeList, couponCount }
  },
)

export const getRestaurantAddress = endpoint<{ restaurantId: number } & InLanguage, { address: string }>({
  base: 'restaurantAddress',
  get: 'restaurant/vouchers/getRestaurantAddress',
  badCodes: [0],
  quiet: true,
})

/** The user, as the restaurant sees them. */
interface VoucherUser {
  userId: number
  nickName: string
  userHeadImg: string
}

/** Refunds single codes, with a result for each. */
export const refundVoucherCodes = listEndpoint<
  VoucherUser & { vouchersCodeIdList: VoucherCode['vouchersCodeId'][] },
  { success: 'true' | 'false' }
>({ base: 'apiAddress', post: 'order/vouchers/refund', asForm: true, token: 'header', quiet: true })

/** Vouchers of one kind that the user can still use. */
export interface OwnVouchers {
  couponId: number
  vouchersName: string
  /** The value of one voucher. */
  vouchersPrice: number
  currencySign: string
  vouchersCount: number
  promotionDesc: string
  expiredTime: string
}
export const spendOwnVouchers = oncePerIntent<VoucherUser & { useCount: number; useVouchers: OwnVouchers }>({
  base: 'apiAddress',
  post: 'order/restaurant/vip/useVouchers',
  asForm: true,
  token: 'header',
  quiet: true,
})
/** Refunds several vouchers of one kind. The service is the same as for single codes. */
export const refundOwnVouchers = oncePerIntent<VoucherUser & { vouchersCount: number; refundVouchers: OwnVouchers }>({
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
export const getVoucherHistory = listEndpoint<{ userId: number } & InLanguage, VoucherUse>({
  base: 'apiAddress',
  get: 'order/restaurant/vip/useVouchersHistory',
  numbers: ['vouchersCount'],
  quiet: true,
})
