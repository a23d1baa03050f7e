import { needsData } from '../services/answers'
import { endpoint, listEndpoint } from '../services/http'
import { fees } from './fees'
import { answersOrder, answersOrders } from './readOrder'
import type { MembershipPrice, OrderEntry, OrderRecord, PastEntry, Purchase, VoucherOrder } from './records'

/** For calls whose answer a hungry user waits for: they give up sooner than others. */
export const urgent = { base: 'apiAddress', quiet: true, patience: 15_000 } as const

/** The fields of an order that are numbers, in lists and on its own page. */
export const orderNumbers = [
  ...fees,
  'deliveryManLat',
  'deliveryManLng',
  'dishAmount',
  'dishAmountBeforePromotion',
  'dishCount',
  'dishId',
  'dishPrice',
  'dishPriceWithTax',
  'id',
  'itemCount',
  'itemId',
  'itemPrice',
  'lat',
  'lng',
  'numberOfDiners',
  'orderDishId',
  'orderPromotionId',
  'orderStatus',
  'payAmount',
  'payAmountOrig',
  'payServiceFee',
  'payStatus',
  'pricePerDiners',
  'promotionAmount',
  'promotionCodeAmount',
  'restaurantId',
  'seckillProductStatus',
  'shopId',
  'specId',
  'specPrice',
  'totalAmount',
  'useLimit',
  'userId',
  'userLat',
  'userLng',
  'walletPayAmount',
]

/** The user's orders that are under way, and those that ended a moment ago. */
export const getCurrentOrders = answersOrders(
  listEndpoint<{ userId: number; locale: string }, OrderEntry>({
    ...urgent,
    get: 'order/incomplete',
    numbers: orderNumbers,
  }),
)

/** The orders of the last three months. Pages count from 0. */
export const getPastOrders = answersOrders(
  listEndpoint<{ userId: number; pageNum: number; locale: string }, PastEntry>({
    base: 'apiAddress',
    get: 'order/last3month',
    numbers: orderNumbers,
    quiet: true,
  }),
)

export interface OrderQuestion {
  orderTransactionId: string
  locale: string
  platform: string
}

export const getOrder = answersOrder(
  endpoint<OrderQuestion, OrderRecord>({ ...urgent, get: 'order/detail', numbers: orderNumbers }),
  'meal',
)

export const getPurchase = answersOrder(
  endpoint<Omit<OrderQuestion, 'platform'>, Purchase>({
    ...urgent,
    get: 'unified/order/detail',
    numbers: orderNumbers,
  }),
  'purchase',
)

export const getMembershipOrder = answersOrder(
  endpoint<{ orderTransactionId: string }, MembershipPrice>({
    base: 'hostName',
    get: 'divudodu/api/memberCard/orderDetail',
    numbers: ['enjoyFirstPromotion', 'firstMonthPrice', 'payAmount', 'payStatus', 'sellPrice'],
    quiet: true,
  }),
  'membership',
)

export const voucherOrderNumbers = [
  'couponCount',
  'couponId',
  'payAmount',
  'restaurantId',
  'totalPayAmount',
  'walletPayAmount',
]

export const getVoucherOrder = needsData(
  endpoint<OrderQuestion, VoucherOrder>({
    ...urgent,
    get: 'order/restaurant/vip/getRestCouponOrderSum',
    numbers: voucherOrderNumbers,
  }),
)
