import type { CartOption, DishSpec } from '../carts'
import type { MemberCardType } from '../memberCards'
import type { Flag } from '../shops'

/** A restaurant of an order. */
export interface OrderRestaurant {
  restaurantId: number
  restaurantName: string
  imgBrand: string
  contactNo: string
  lat: number
  lng: number
}

/** A line of an order. */
export interface OrderDish {
  orderDishId: number
  dishId: number
  dishName: string
  dishPrice: number
  dishPriceWithTax?: number
  dishCount: number
  dishThumbs: string
  /** The specification. */
  dishDetailId?: number | string
  dishSpecs: DishSpec[]
  dishItems: CartOption[]
  /** The specification and the options in words. */
  dishExtra: string
  restaurantId: number
  restaurantName: string
  /** "seckillProduct" and "goodsSeckillProduct" were bought in a flash sale. */
  type?: string
  orderDishRefundInfo?: DishRefund
}

interface DishRefund {
  dishRefundAmount: number
  dishRefundCount: number
  /** 1: to the wallet; others the way the order was paid. */
  dishRefundMethod: number | string
}

/** What was taken off an order. */
export interface OrderPromotion {
  orderPromotionId: number
  promotionName: string
  promotionAmount: number
  category: 'dish' | 'deliveryfee'
}

/** Three values of `orderStatus`. An order with a lower one is still under way. */
export const ARRIVED = 9
export const CANCELLED = 10
export const RATED = 11

/** How far an order is. */
export interface OrderState {
  /**
   * 0 to be paid, 2 and 3 received, 4 to 6 being prepared (4: a pickup is ready, 6: a rider is on the way to the
   * restaurant), 7 on its way, 8 at the door, 9 arrived, 10 cancelled, 11 arrived and rated. Higher ones are the operator's
   * own.
   */
  orderStatus: number
  orderStatusDesc: string
  /** 0 to be paid, 1 paid. */
  payStatus: number
}

/** What an order cost. The services answer some of it only where there is something. */
interface OrderAmounts {
  currencySign: string
  totalAmount: number
  /** Of the total, what the wallet paid, and what was left for the way to pay. */
  walletPayAmount: number
  payAmountOrig: number
}

/** An order of meals or of goods. Whoever looks at another user's order learns nothing about where he is. */
export interface OrderRecord extends OrderState, OrderAmounts {
  orderTransactionId: string
  /** The number that people are told. */
  orderSn: string
  /** Whose order it is. */
  userId?: number
  /** "takeout_food" can be followed on the map, "shop" is from the mall, "buffet" is catering. */
  orderType: string
  /** "Y": a leader paid it for several people. */
  groupOrder?: Flag
  /** It is paid where purchases are. */
  showType?: 'unifiedOrder'
  deliveryType: 'DELIVERY_TO_HOME' | 'SELF_PICKUP' | 'takeout_food' | 'no_need_delivery' | 'send_msg'
  orderTime: string
  orderTips?: string
  /** "Y": the user may still cancel it. */
  canCancel?: Flag
  payType: string
  payTime?: string
  /** "Y": there is a red packet to share. */
  haveRedPackage?: Flag
  mothersDayInd?: Flag
  /** The web address of a few questions about the order. */
  userSurveyUrl?: string

  restaurantId: number
  /** Several: they deliver together. */
  orderRestaurantList: OrderRestaurant[]
  orderDishLists: OrderDish[]
  orderPromotionList: OrderPromotion[]
  /** "Y": open now. */
  inBusiness: Flag
  isSaasOrder: Flag
  /** "SAAS": the restaurant sees to the order by itself. */
  businessMode?: string
  supportTakeout?: Flag
  sixYuanWholeIsland: Flag

  /** A day, a blank, and a time or from when until when. */
  deliveryTime: string
  /** The same in words. */
  deliveryTimeRange?: string
  /** The restaurant has said how long it takes. */
  restaurantPrepareTime?: number | string
  /** When it arrived. */
  reachTimeStr?: string
  /** Has lines. */
  deliveryAddress?: string
  consignee?: string
  mobile?: string
  receiveEmail?: string
  userLat?: number
  userLng?: number
  deliveryManName?: string
  deliveryManMobile?: string
  deliveryManLat?: number
  deliveryManLng?: number
  pickupAddress?: string
  pickupContacts?: string
  pickupMobile?: string
  dishwareNumber?: string | null
  orderRemark: string
  driverRemark: string

  dishAmountBeforePromotion: number
  deliveryFee: number
  consumeTax: number
  packageFee: number
  platformPackageFee: number
  smallOrderAmountExtraCharge: number
  serviceFee: number
  payServiceFee: number
  tipping: number
}

/** Someone who ate along, with what is his part of the fees. */
export interface OrderGuest {
  userId: number
  nickName: string
  userHeadImg?: string
  orderRemark?: string
  orderDishList: OrderDish[]
  payAmountOrig: number
  dishAmount: number
  packageFee: number
  platformPackageFee: number
  tipping: number
  serviceFee: number
  payServiceFee: number
  deliveryFee: number
}

/** An order that a leader, its user, paid for several people. */
export interface GroupOrderRecord extends OrderRecord {
  userId: number
  orderUserList: OrderGuest[]
}

/** Something that was bought beside meals: a delivery card, a thing in a flash sale, an addition to an order. */
export interface Purchase extends OrderState, OrderAmounts {
  orderTransactionId: string
  orderSn: string
  orderType: 'deliveryFeeMonthlyCard' | 'deliveryFeeMonthlyCardV2' | 'seckillProduct' | 'addOnOrders'
  showType: 'unifiedOrder'
  orderTime: string
  payTypeDesc: string
  /** The first one names the order. */
  orderItemList: { itemName: string; itemCount: number; itemThumbs: string }[]
  /** What was chosen of a thing in a flash sale, as JSON. */
  itemValue?: string
  shopId?: number
  shopName?: string
  shopImg?: string
  /** 1: it can be used. */
  seckillProductStatus?: number
  /** Where it can be used. */
  useType?: 'online' | 'offline' | 'all'
  userSurveyUrl?: string
}

/** A membership among the user's orders. */
export interface MembershipOrder extends Pick<OrderAmounts, 'currencySign'> {
  orderTransactionId: string
  orderSn: string
  orderType: 'MEMBER_CARD'
  memberCardType: MemberCardType
  orderTime: string
  /** 0 to be paid, 1 paid, 2 cancelled, 3 cancelled because nobody paid in time. */
  payStatus: string | number
  payAmount: number
  /** The order renews a subscription that a card pays. */
  isSubscribed?: boolean
  /** When an unpaid order is cancelled. */
  autoCancelTime?: string
  /** The number of items. */
  useLimit?: number
}

/** Vouchers that were bought. Lists leave out what only an order's own page shows. */
export interface VoucherOrder {
  orderTransactionId: string
  orderSn: string
  couponStatus: 'TOPAY' | 'TOUSE' | 'USED' | 'EXPIRED' | 'REFUND' | 'CANCELLED'
  /** The voucher on sale. */
  couponId: number
  couponName: string
  couponCount: number
  restaurantId: number
  restaurantName: string
  /** A path in the image store. */
  restaurantBrand?: string
  currencySign: string
  /** What was paid beside the wallet, or is to pay. */
  payAmount: number
  /** What the vouchers cost. */
  totalPayAmount?: number
  walletPayAmount?: number
  payMethodName?: string
  orderTime: string
  /** The last day on which they can be used. */
  deadlineDate?: string
  userSurveyUrl?: string
}

/** A table that was booked. */
export interface Reservation {
  /** Names it to its own page. */
  id: number
  /** Only with it, it can be taken out of the history. */
  orderTransactionId?: string
  /** "1" waits for the restaurant, "2" confirmed, "3" refused. */
  status: string | number
  dinnerTime: string
  restaurantId?: number
  restaurantName?: string
  restaurantImgBrand?: string
  reservationTime?: string
}

/** What the user's lists of orders hold. */
export type OrderEntry = OrderRecord | Purchase | MembershipOrder | Reservation

/** In the history every restaurant of an order has its own dishes, and the order's amount has another name. */
export interface PastOrder extends Omit<OrderRecord, 'orderDishLists' | 'orderRestaurantList' | 'totalAmount'> {
  orderRestaurantList: PastRestaurant[]
  payAmount: number
}
interface PastRestaurant extends OrderRestaurant {
  orderDishLists: OrderDish[]
}
export type PastEntry = PastOrder | Exclude<OrderEntry, OrderRecord>
