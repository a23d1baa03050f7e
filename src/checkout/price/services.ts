import { fees, type Fee } from '@/app/orders/fees'
import { optional } from '@/app/services/answers'
import { endpoint, listEndpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'
import type { FeeCut } from '../bargain/services'
import type { PayType } from '../pay/choose/payTypes'
import type { TimeQuestion } from '../time/services'

/** The question for the times, with the chosen one. */
export interface QuoteQuestion extends Omit<TimeQuestion, 'deliveryType' | 'deliveryTime' | 'locale'> {
  deliveryType: string
  /** Day and time, with a blank between. */
  deliveryTime?: string
  nickName?: string
  avatarUrl?: string
  /** With two decimals. */
  dishAmount: string
  /** "Kelmo" where something of the deals programme is ordered. */
  orderType?: string
  /** These three are for the order of a group. */
  orderTransactionId?: number
  locale?: string
  platform?: string
  /** For goods of the mall. */
  shopId?: number
  /** These four come from the answer about the times. */
  driveToCustomerTime: number
  restaurantPrepareTime: number
  restaurantToCustomerDistance: number
  transactionId: string
}

/** A part of the delivery fee. */
export interface DeliveryFeeItem {
  itemName: string
  itemNameEn: string
  fee: number
  /** The amount is taken off. */
  isPromotion: Flag
  showToCustomer: Flag
}

export interface ShopPromotion {
  promotionName: string
  dishPromotionAmount: number
  restaurantName?: string
  restaurantNameEn?: string
}

/** The fees that have the same name in a quote. The platform's own comes from another service, and the tip from the user. */
export type QuotedFee = Exclude<Fee, 'deliveryFee' | 'serviceFee' | 'tipping'>

/** The services' answer: what is charged beside the dishes, and what is taken off. */
export interface DeliveryFeeQuote extends Partial<Record<QuotedFee, number>> {
  /** The order refers to it, but not in the mall. */
  transactionId?: string
  deliveryfee: number
  /** Before reductions: the real fee, and the one that customers see. */
  deliveryFeeOrig?: number
  deliveryFeeForCustomerOrig?: number
  deliveryFeeItemList?: DeliveryFeeItem[]
  /** What the services say about the fee, such as "By car". */
  deliveryFeeExtarRemark?: string
  /** The part of the fee that red packets for nearby orders take off. */
  feeCanDeduct?: number
  distance?: number
  deliveryPlatform?: string
  lalamoveDrivingType?: string
  memberPromotionAmount?: number
  /** The shop's discount. With several shops this is the sum, and the list has each one's part. */
  dishPromotion?: ShopPromotion
  dishPromotionList?: ShopPromotion[]
  selfPickupPromotion?: ShopPromotion
  payTypeMap?: { payTypeList?: PayType[] }
  canCashPay?: Flag
  isPreOrder?: Flag
  /** The address is too far away. */
  beyondDistance?: Flag
  /** Delivery costs the same on the whole island. */
  sixYuanWholeIsland?: Flag
  /** The restaurant delivers itself. */
  isSaasOrder?: Flag
  /** The order is near enough for red packets for nearby orders. */
  canUse3FreeDeliveryFeeVoucher?: boolean
  canUseDeliveryFeeVoucherV2?: boolean
  /** Friends can cut the fee: by so much at most, and what they have cut so far. */
  cutTransactionId?: string
  canCutAmount?: number
  cutList?: FeeCut[]
}

export const quoteNumbers = [
  ...fees,
  'canCutAmount',
  'cutAmount',
  'deliveryFeeForCustomerOrig',
  'deliveryFeeOrig',
  'deliveryfee',
  'dishPromotionAmount',
  'distance',
  'fee',
  'feeCanDeduct',
  'memberPromotionAmount',
]

export const getQuote = endpoint<QuoteQuestion, DeliveryFeeQuote>({
  base: 'apiAddress',
  post: 'order/deliveryfee/V2',
  numbers: quoteNumbers,
  asForm: true,
  token: 'header',
  quiet: true,
})

/** The discount that comes with a pay type. */
export const getPaymentPromotion = endpoint<
  Omit<QuoteQuestion, 'transactionId'> & { transactionId?: string; payType: string; payAmountOrig?: number },
  { paymentPromotion?: ShopPromotion }
>({
  base: 'apiAddress',
  post: 'order/payment/promotion',
  numbers: ['dishPromotionAmount'],
  asForm: true,
  token: 'header',
  quiet: true,
})

export interface PaymentServiceRate {
  payType: string
  /** In per cent of the amount that is paid so. */
  rate: number
  /** The company that charges it. */
  service: string
}

export const getPaymentServiceRates = optional(
  listEndpoint<{}, PaymentServiceRate>({
    base: 'hostName',
    get: 'divudodu/api/orderCommission/getPaymentServiceRate',
    numbers: ['rate'],
    token: 'header',
    quiet: true,
  }),
  [],
)

/** For the mall, the fee depends on the delivery as well. */
interface ForMall {
  shopType: 'shop'
  shopId: number
  deliveryFee: number
}

export const getPlatformServiceFee = optional(
  endpoint<{ dishTotalAmount: string } & Partial<ForMall>, number>({
    base: 'hostName',
    get: 'divudodu/api/orderCommission/getPlatformServiceFee',
    numbers: ['data'],
    token: 'header',
    quiet: true,
  }),
  0,
)
