import type { AdBanner } from '@/app/ads'
import { endpoint } from '@/app/http'
import { ORDER_PATIENCE, answersOrder, type GroupOrderRecord } from '@/app/orders'

/** Takes an order out of the user's history. */
export const forgetOrder = endpoint<{ orderTransactionId: string }>({
  base: 'apiAddress', get: 'order/user/unfollow', quiet: true, loading: 'common.waiting',
})

interface InvoiceRequest {
  emailAdd: string
  /** The address in the user's profile. */
  oldEmailAdd: string
  billTo: string
  userId: number
  orderTransactionId: string
  orderType?: 'memberCard'
}
export const sendInvoice = endpoint<InvoiceRequest>({
  base: 'apiAddress', get: 'order/sendMail', quiet: true, loading: 'common.waiting',
})

export const getGroupOrder = answersOrder(endpoint<
  { orderTransactionId: string; locale: string; platform: string }, GroupOrderRecord
>({ base: 'apiAddress', get: 'order/group/detail', quiet: true, patience: ORDER_PATIENCE }))

/** What became of a wish to cancel an order, in words for the user. */
interface CancelReply { success: boolean; message: string }
export const cancelOrder = endpoint<{ orderTransactionId: string; cancelReason: string }, CancelReply>({
  base: 'apiAddress', get: 'order/cancel', quiet: true, loading: 'common.waiting', patience: ORDER_PATIENCE,
})
export const cancelPurchase = endpoint<{ orderTransactionId: string; locale: string }, { success: 'Y' | 'N' }>({
  base: 'apiAddress', get: 'unified/order/cancel', quiet: true, loading: 'common.loading', patience: ORDER_PATIENCE,
})

/** The user has his food: he was at the restaurant. */
export const confirmPickup = endpoint<{ userId: number; orderTransactionId: string }>({
  base: 'apiAddress', get: 'order/pickup/update/to/complete', quiet: true, loading: 'common.waiting',
  patience: ORDER_PATIENCE,
})

/** To look at while waiting for an order. */
export const getSponsors = endpoint<{}, AdBanner[]>({
  base: 'apiAddress', get: 'common/ad/orderdetail', token: 'header', quiet: true,
})
export const getDetailBanner = endpoint<{ platform: string }, AdBanner[]>({
  base: 'restaurantAddress', get: 'promotionActivity/banner/getBottomBannerDetail', quiet: true,
})

/** Something that the user has bought in a flash sale. */
interface BoughtItem {
  id: number
  shopId: number
  validEndTime: string
}
export const getBoughtItem = endpoint<{ transId: string; locale: string; platform: string }, BoughtItem>({
  base: 'hostName', get: 'zazoverevezur/wxapi/seckill/customer/list/seckill/selectByTransId', quiet: true,
})

/** Which memberships the user has: several are joined by a comma. */
export const getOrderedMemberships = endpoint<{}, { memberCardType: string; ordering: boolean }>({
  base: 'hostName', get: 'zazoverevezur/member/card/v2/ordering/check', token: 'header', quiet: true,
})

/** The coins that a review earns. */
export interface ReviewCoins {
  textCommentCoin: number
  pictureCommentCoin: number
  recommendDishCommentCoin: number
}

export const getReviewCoins = endpoint<{}, ReviewCoins>({ base: 'hbAddress', get: 'commentCoin/getCoinRule', quiet: true })
