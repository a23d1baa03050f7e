import type { CartOption, DishSpec } from '../carts'
import type { BillCycle, MemberCardType } from '../memberCards'
import type { Flag } from '../shops'
import type { Fee } from './fees'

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
  /** The menu for a party that it belongs to. */
  setName?: string
  /** "seckillProduct" and "goodsSeckillProduct" were bought in a flash sale. */
  type?: string
  orderDishRefundInfo?: DishRefund
}

interface DishRefund {
  dishRefundAmount: number
  /** How many were refunded, if the refund is for whole dishes. */
  dishRefundCount?: number
  /** 1: to the wallet. Any other: back the way the order was paid. */
  dishRefundMethod: number | string
}

/** A reduction of an order's price. */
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
  /** 0 to be paid, 1 paid. If a paid order is cancelled, this stays 1, and the money is back in the wallet. */
  payStatus: number
}

/** What an order cost. The services leave out some of the amounts that are zero. */
interface OrderAmounts {
  currencySign: string
  totalAmount: number
  /** How much of the total the wallet paid, and how much was left to pay in another way. */
  walletPayAmount: number
  payAmountOrig: number
}

/** The dishes that were chosen from one category of a menu for a party. */
interface PartyCourse {
  categoryName: string
  orderDishList: Pick<OrderDish, 'dishName' | 'dishThumbs' | 'dishExtra' | 'restaurantName'>[]
}

/** An order of meals or goods. Other users get it without anything that says where its user is. */
export interface OrderRecord extends OrderState, OrderAmounts, Record<Fee, number> {
  orderTransactionId: string
  /** The order number that people see. */
  orderSn: string
  /** The user who placed the order. */
  userId?: number
  /** "takeout_food" can be tracked on the map, "shop" is from the mall, "buffet" is a set menu for a party. */
  orderType: 'takeout_food' | 'next_day_order' | 'shop' | 'buffet'
  /** "Y": the leader of a group paid for several people. */
  groupOrder?: Flag
  /** The order is paid at the cashier for purchases. */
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
  /** Several restaurants deliver together. */
  orderRestaurantList: OrderRestaurant[]
  orderDishLists: OrderDish[]
  /** Of a menu for a party: the number of guests, the price for each, and the chosen dishes. */
  numberOfDiners?: number
  pricePerDiners?: number
  orderDishCategoryList?: PartyCourse[]
  orderPromotionList: OrderPromotion[]
  /** Of a party, what its promotion code took off. */
  promotionCodeAmount?: number
  /** "Y": open now. */
  inBusiness: Flag
  isSaasOrder: Flag
  /** "SAAS": the restaurant delivers by itself. */
  businessMode?: string
  supportTakeout?: Flag
  sixYuanWholeIsland: Flag

  /** 2025-03-05 12:30 or 2025-03-05 12:30-13:00 */
  deliveryTime: string
  /** `deliveryTime` in words. */
  deliveryTimeRange?: string
  /** How long the restaurant needs, once it has said so. */
  restaurantPrepareTime?: number | string
  /** The time of arrival. */
  reachTimeStr?: string
  /** Several lines of text. */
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
  orderRemark?: string
  driverRemark?: string

  dishAmountBeforePromotion: number
  payServiceFee: number
}

/** A member of a group order, with their share of the fees. */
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

/** A group order. Its `userId` is the leader, who paid for everyone. */
export interface GroupOrderRecord extends OrderRecord {
  userId: number
  orderUserList: OrderGuest[]
}

/** Something other than a meal: a delivery card, an item from a flash sale, an addition to an order. */
export interface Purchase extends OrderState, OrderAmounts {
  orderTransactionId: string
  orderSn: string
  orderType: 'deliveryFeeMonthlyCard' | 'deliveryFeeMonthlyCardV2' | 'seckillProduct' | 'addOnOrders'
  showType?: 'unifiedOrder'
  orderTime: string
  payTypeDesc: string
  /** The order is named after the first item. */
  orderItemList: { itemName: string; itemCount: number; itemThumbs: string }[]
  /** The dishes of an addition to an order. */
  orderDishLists?: unknown[]
  /** The chosen options of an item from a flash sale, as JSON. */
  itemValue?: string
  shopId?: number
  shopName?: string
  shopImg?: string
  isSaasOrder?: Flag
  supportTakeout?: Flag
  /** 1: the item can be used. */
  seckillProductStatus?: number
  /** Where the item can be used. */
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
  /** 0 to be paid, 1 paid, 2 cancelled, 3 cancelled because nobody paid in time. The services write it as a text. */
  payStatus: string | number
  payAmount: number
  /** The order renews a subscription, which a card pays. */
  isSubscribed?: boolean
  /** The time when the order is cancelled if nobody has paid. */
  autoCancelTime?: string
  /** The number of items. */
  useLimit?: number
}

/** What the lists don't say of a membership. They alone have its number, its time and its card. */
export interface MembershipPrice extends Pick<MembershipOrder, 'orderTransactionId' | 'payStatus' | 'payAmount'> {
  billCycle: BillCycle
  /** The regular price of the plan. */
  sellPrice: number
  firstMonthPrice?: number
  /** 1: the order pays `firstMonthPrice`. */
  enjoyFirstPromotion: number
  /** Partners' cards that were bought with it, with their price for a month. */
  unionCardList?: { name: string; sellPrice: number }[]
  payType: string
  payTypeDesc: string
  payTypeCode: string
}

/** A membership with everything that its own page shows. */
export type MembershipOrderDetail = MembershipOrder & MembershipPrice

/** An order of vouchers. Lists leave out the optional fields that only the order's own page shows. */
export interface VoucherOrder {
  orderTransactionId: string
  orderSn: string
  couponStatus: 'TOPAY' | 'TOUSE' | 'USED' | 'EXPIRED' | 'REFUND' | 'CANCELLED'
  /** The id of the voucher on sale. */
  couponId: number
  couponName: string
  couponCount: number
  restaurantId: number
  restaurantName: string
  /** A path in the image store. */
  restaurantBrand?: string
  currencySign: string
  /** The amount that the wallet didn't cover, paid or still to pay. */
  payAmount: number
  /** The price of all vouchers. */
  totalPayAmount?: number
  walletPayAmount?: number
  payMethodName?: string
  orderTime: string
  /** The last day on which the vouchers can be used. */
  deadlineDate?: string
  userSurveyUrl?: string
}

/** A booked table. */
export interface Reservation {
  /** What the reservation's own page asks for. */
  id: number
  /** Reservations without it can't be removed from the history. */
  orderTransactionId?: string
  /** "1" waiting for the restaurant, "2" confirmed, "3" refused. */
  status: string | number
  dinnerTime: string
  restaurantId?: number
  restaurantName?: string
  restaurantImgBrand?: string
  reservationTime?: string
  isSaasOrder?: Flag
  supportTakeout?: Flag
}

/** An entry of the user's lists of orders. */
export type OrderEntry = OrderRecord | Purchase | MembershipOrder | Reservation

/** An order as the history has it: the dishes stand under their restaurants, and the total has another name. */
export interface PastOrder extends Omit<OrderRecord, 'orderDishLists' | 'orderRestaurantList' | 'totalAmount'> {
  orderRestaurantList: PastRestaurant[]
  payAmount: number
}
export interface PastPurchase extends Omit<Purchase, 'totalAmount'> {
  payAmount: number
  orderRestaurantList?: PastRestaurant[]
}
interface PastRestaurant extends OrderRestaurant {
  orderDishLists: OrderDish[]
}
export type PastEntry = PastOrder | PastPurchase | MembershipOrder | Reservation
