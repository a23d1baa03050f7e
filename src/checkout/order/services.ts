import type { CartItem } from '@/app/carts'
import type { Fee } from '@/app/orders/fees'
import { endpoint } from '@/app/services/http'
import type { Flag } from '@/app/shops'
import type { UsedRedPacket } from '@/app/wallet'
import { dishNumbers } from '@/restaurant/services'
import type { DeliveryFeeItem } from '../price/services'

/** A line with its present price and stock. */
export interface CheckedLine extends CartItem {
  isOnSale?: Flag
  isAvailable?: Flag
  /** Why it can't be ordered. */
  removeReason?: string
}

/** The fields of a line that are numbers, with those of its specification and options. */
export const lineNumbers = [
  ...dishNumbers,
  'dishCount',
  'itemCount',
  'origPrice',
  'payAmount',
  'seckillOrderId',
  'specCount',
]

export const checkStock = endpoint<{ goodsList: Omit<CartItem, 'lineId'>[] }, { goodsList?: CheckedLine[] }>({
  base: 'apiAddress',
  post: 'order/update/dishStock',
  numbers: lineNumbers,
  token: 'header',
  quiet: true,
})

/** An order as it is sent. The services work out every amount themselves, and refuse the order if one differs. */
export interface OrderSubmitPayload extends Partial<Record<Exclude<Fee, 'tipping'>, number>> {
  userId: number
  openId: string
  orderDishLists: Omit<CartItem, 'lineId'>[]
  /** "Kelmo" where something of the deals programme is ordered. */
  orderType?: string
  isAnnualDinner?: 'Y'
  /** Where the ordering began. */
  orderFrom: string
  platform: string
  region: string
  userHeadImg?: string

  /** A `DeliveryType`, unless goods name their own. */
  deliveryType: string
  /** Day and time, with a blank between. */
  deliveryTime?: string
  deliveryTimePoint?: number | string
  dishPickUpTime?: string | null
  timeline: number
  driveToCustomerTime: number
  restaurantPrepareTime: number

  consignee?: string
  mobile: string
  standbyMobile: string
  deliveryAddress: string
  userLat?: number
  userLng?: number
  pickupContacts?: string
  pickupMobile?: string
  pickupAddress?: string
  /** Where a ticket is sent. */
  receiveEmail?: string

  orderRemark: string
  driverRemark: string
  dishwareNumber?: string | null

  /** The quote that the amounts are from. The mall's quotes have none. */
  transactionId?: string
  currencySign: string
  deliveryFeeOrig?: number
  deliveryFeeItemList?: DeliveryFeeItem[]
  deliveryPlatform?: string
  lalamoveDrivingType: string
  distance?: number
  haveConsumeTax?: Flag
  tipping: number | null
  /** One red packet, or none. */
  usedCouponCardList: [UsedRedPacket | null]
  promotionCodeInfo?: { promotionCode: string; promotionAmount: number }
  cutTransactionId?: string

  /** "WALLET_PAY" if the wallet pays everything. */
  payType: string
  payServiceFee: number
  walletPayAmount: number
  /** The rest for the pay type, its fee included. */
  payAmount: number
  /** The saved card. */
  userToStripeId?: string
}

/** An accepted order, with what its payment needs. */
export interface OrderSubmitReply {
  orderTransactionId: string
  orderSn: string
  payAmountOrig?: number
  qrCodeInBase64?: string
  payUrl?: string
  aliPayUrl?: string
  nonceStr?: string
  payReq?: object
  prepayId?: string
  /** "N": the card is still to be charged. */
  creditCardPaid?: Flag
  /** If the order isn't a meal, the services may answer the fields above in here. */
  payLoad?: Partial<OrderSubmitReply>
}

/** An answer with the fields of its `payLoad`. */
export const unwrap = <Answer extends Partial<OrderSubmitReply>>(answer: Answer): Answer => ({
  ...answer,
  ...answer?.payLoad,
})

export const submitOrder = endpoint<OrderSubmitPayload, OrderSubmitReply>({
  base: 'apiAddress',
  post: 'order/submit',
  numbers: ['payAmountOrig'],
  asForm: true,
  token: 'header',
  quiet: true,
})
