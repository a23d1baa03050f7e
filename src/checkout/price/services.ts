import { endpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'
import type { FeeCut } from '../bargain/services'
import type { PayType } from '../pay/choose/payTypes'
import type { TimeQuestion } from '../time/services'

/** The same as for the times, with the time that was chosen. */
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
  /** It is taken off. */
  isPromotion: Flag
  showToCustomer: Flag
}

export interface ShopPromotion {
  promotionName: string
  dishPromotionAmount: number
  restaurantName?: string
  restaurantNameEn?: string
}

/** What an order costs beside its dishes, and what comes off. */
export interface DeliveryFeeQuote {
  /** Names this answer to who takes the order. */
  transactionId: string
  deliveryfee: number
  /** Without what is taken off: as it is, and as customers are told. */
  deliveryFeeOrig?: number
  deliveryFeeForCustomerOrig?: number
  deliveryFeeItemList?: DeliveryFeeItem[]
  /** What a red packet for nearby orders takes off. */
  feeCanDeduct?: number
  distance?: number
  deliveryPlatform?: string
  lalamoveDrivingType?: string
  /** The restaurant's boxes. */
  packageFee?: number
  /** The operator's packing. */
  platformPackageFee?: number
  /** The tax itself. */
  consumeTax?: number
  smallOrderAmountExtraCharge?: number
  memberPromotionAmount?: number
  /** What the shop takes off. Of several shops it is all together, and the list tells whose is what. */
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
  /** The order is near enough for a red packet for nearby orders to take off its part of the fee. */
  canUse3FreeDeliveryFeeVoucher?: boolean
  canUseDeliveryFeeVoucherV2?: boolean
  /** Friends can bargain the fee down: by how much in all, and what they have cut so far. */
  cutTransactionId?: string
  canCutAmount?: number
  cutList?: FeeCut[]
}

export const getQuote = endpoint<QuoteQuestion, DeliveryFeeQuote>({
  base: 'apiAddress',
  post: 'order/deliveryfee/V2',
  asForm: true,
  token: 'header',
  quiet: true,
})

/** What a way to pay takes off by itself when it is used. */
export const getPaymentPromotion = endpoint<
  Omit<QuoteQuestion, 'transactionId'> & { transactionId?: string; payType: string; payAmountOrig?: number },
  { paymentPromotion?: ShopPromotion }
>({ base: 'apiAddress', post: 'order/payment/promotion', asForm: true, token: 'header', quiet: true })

export interface PaymentServiceRate {
  payType: string
  /** In per cent of what is paid that way. */
  rate: number
  /** Who takes it. */
  service: string
}

export const getPaymentServiceRates = endpoint<{}, PaymentServiceRate[]>({
  base: 'hostName',
  get: 'divudodu/api/orderCommission/getPaymentServiceRate',
  token: 'header',
  quiet: true,
})

export const getPlatformServiceFee = endpoint<{ dishTotalAmount: string }, number>({
  base: 'hostName',
  get: 'divudodu/api/orderCommission/getPlatformServiceFee',
  token: 'header',
  quiet: true,
})
