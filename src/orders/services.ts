/*
 * Turns descriptions of requests into functions that pages call with a typed query: for invoices,
 * cancellations, pickups, group orders and banners. Where `urgent` is spread, it comes first, so
 * that a field written below it wins over a shared one of the same name.
 */
import type { AdBanner } from '@/app/ads'
import { answersOrder, type GroupOrderRecord, orderNumbers, urgent } from '@/app/orders'
import { endpoint, listEndpoint } from '@/app/services/http'

export const removeFromHistory = endpoint<{ orderTransactionId: string }>({
  base: 'apiAddress',
  get: 'order/user/unfollow',
  quiet: true,
  loading: 'common.waiting',
})

interface InvoiceRequest {
  emailAdd: string
  /** The address in the user's profile. */
  oldEmailAdd: string
  billTo: string
  userId: number
  orderTransactionId: string
  /**
   * Left out for an order of another type, as this is the one value it can have.
   */
  orderType?: 'memberCard'
}
export const sendInvoice = endpoint<InvoiceRequest>({
  base: 'apiAddress',
  get: 'order/sendMail',
  quiet: true,
  loading: 'common.waiting',
})

/**
 * Two layers: the inner one makes the request and names the fields to read as numbers, the outer
 * one ties the answer to the kind "meal".
 */
export const getGroupOrder = answersOrder(
  endpoint<{ orderTransactionId: string; locale: string; platform: string }, GroupOrderRecord>({
    ...urgent,
    get: 'order/group/detail',
    numbers: orderNumbers,
  }),
  'meal',
)

/** Whether the order was cancelled, and what to tell the user. */
interface CancelReply {
  success: boolean
  message: string
}
export const cancelOrder = endpoint<{ orderTransactionId: string; cancelReason: string }, CancelReply | undefined>({
  ...urgent,
  get: 'order/cancel',
  loading: 'common.waiting',
})
/**
 * Unlike `cancelOrder`, this answers with a letter. Compare it with 'Y': the text 'N' is truthy as
 * well.
 */
export const cancelPurchase = endpoint<
  { orderTransactionId: string; locale: string },
  { success: 'Y' | 'N' } | undefined
>({
  ...urgent,
  get: 'unified/order/cancel',
  loading: 'common.loading',
})

export const confirmPickup = endpoint<{ userId: number; orderTransactionId: string }>({
  ...urgent,
  get: 'order/pickup/update/to/complete',
  loading: 'common.waiting',
})

/** Advertisements for users who wait for their order. */
export const getSponsors = listEndpoint<{}, AdBanner>({
  base: 'apiAddress',
  get: 'common/ad/orderdetail',
  token: 'header',
  quiet: true,
})
/** The operator's banners below an order, or on the me tab. */
export const getBottomBanners = listEndpoint<{ platform: string; bannerType?: 'page_me' }, AdBanner>({
  base: 'restaurantAddress',
  get: 'promotionActivity/banner/getBottomBannerDetail',
  quiet: true,
})
