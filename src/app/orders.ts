import type { CartOption, DishSpec } from './carts'
import { endpoint } from './http'
import type { Flag } from './shops'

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
  type?: string
}

/** What was taken off an order. */
export interface OrderPromotion {
  orderPromotionId: number
  promotionName: string
  promotionAmount: number
  category: 'dish' | 'deliveryfee'
}

/** The status of an order that nobody cooks any more. */
export const CANCELLED = 10

/** An order of meals. */
export interface OrderRecord {
  orderTransactionId: string
  /** The number that people are told. */
  orderSn: string
  /** "takeout_food" can be followed on the map. */
  orderType: string
  deliveryType: 'DELIVERY_TO_HOME' | 'SELF_PICKUP'
  orderTime: string

  /** 0 to be paid, 2 and 3 received, 4 to 6 being prepared, 7 and 8 on its way, 9 there, 10 cancelled. */
  orderStatus: number
  orderStatusDesc: string
  /** 0 to be paid, 1 paid. */
  payStatus: number
  payType: string
  payTime?: string

  restaurantId: number
  /** Several: they deliver together. */
  orderRestaurantList: OrderRestaurant[]
  orderDishLists: OrderDish[]
  orderPromotionList: OrderPromotion[]
  /** "Y": open now. */
  inBusiness: Flag
  isSaasOrder: Flag
  supportTakeout?: Flag
  sixYuanWholeIsland: Flag

  /** A day, a blank, and a time or from when until when. */
  deliveryTime: string
  deliveryAddress?: string
  consignee?: string
  mobile?: string
  userLat?: number
  userLng?: number
  pickupAddress?: string
  pickupContacts?: string
  pickupMobile?: string
  dishwareNumber?: string | null
  orderRemark: string
  driverRemark: string

  currencySign: string
  totalAmount: number
  /** Of the total, what the wallet paid, and what was left for the way to pay. */
  walletPayAmount: number
  payAmountOrig: number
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

/** The user's orders that are under way. */
export const getCurrentOrders = endpoint<{ userId: number; locale: string }, OrderRecord[]>({
  base: 'apiAddress', get: 'order/incomplete', quiet: true,
})

/** An order with all that is known of it. */
export const getOrder = endpoint<{ orderTransactionId: string; locale: string; platform: string }, OrderRecord>({
  base: 'apiAddress', get: 'order/detail', quiet: true,
})

/** How things stand with an order. */
export type OrderStanding = Pick<OrderRecord, 'orderStatus' | 'orderStatusDesc' | 'payStatus'>

/** The same for what was bought beside meals: a delivery card, something in a flash sale, additions to an order. */
export const getUnifiedOrder = endpoint<{ orderTransactionId: string; locale: string }, OrderStanding>({
  base: 'apiAddress', get: 'unified/order/detail', quiet: true,
})

/** And for memberships: "0" to be paid, "1" paid, all others cancelled. */
export const getMembershipOrder = endpoint<{ orderTransactionId: string }, { payStatus: string }>({
  base: 'hostName', get: 'divudodu/api/memberCard/orderDetail', quiet: true,
})
