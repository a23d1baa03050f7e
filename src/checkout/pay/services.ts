import { mapAnswers, optional } from '@/app/services/answers'
import { endpoint, listEndpoint, type EndpointSpec } from '@/app/services/http'
import type { Flag } from '@/app/shops'
import type { OrderSubmitReply } from '../order/services'
import type { PayType } from './choose/payTypes'

/** An order that still has to be paid. */
export interface UnpaidOrder {
  orderSn: string
  orderType: string
  groupOrder?: Flag
  /** The amount that is left to pay. */
  payAmountOrig: number
  /** After this time the order is cancelled. 0: it never is, or nobody knows when. */
  payInMinutes: number
  deliveryTime?: string
  currencySign?: string
  payTypeList: PayType[]
  qrCodeInBase64?: string
}

/** The answer to the start of a payment. */
export interface StartedPayment extends Partial<OrderSubmitReply> {
  success: boolean
}

/** In ms. People who pay want to know soon whether it worked. */
const patience = 6000

interface OfOrder {
  orderTransactionId: string
  platform: string
  locale: string
}

const unpaidNumbers = ['payAmountOrig', 'payInMinutes']

/** Fills in what the services leave out. Without an answer there is nothing to pay. */
const readUnpaid = (order?: UnpaidOrder) =>
  order && { ...order, payInMinutes: order.payInMinutes ?? 0, payTypeList: order.payTypeList ?? [] }

export const getUnpaidOrder = mapAnswers(
  endpoint<OfOrder, UnpaidOrder>({ base: 'apiAddress', get: 'order/topayment', numbers: unpaidNumbers, quiet: true }),
  readUnpaid,
)
export const startPayment = endpoint<OfOrder & { payType: string }, StartedPayment>({
  base: 'apiAddress',
  get: 'order/dopayment',
  quiet: true,
  loading: 'common.waiting',
  patience: 3 * patience,
})

/** An unpaid purchase: a foodie card, something from a flash sale, or an addition to an order. Some meals are kept there, too. */
export const getUnpaidUnifiedOrder = mapAnswers(
  endpoint<OfOrder, UnpaidOrder>({
    base: 'apiAddress',
    get: 'unified/order/topayment',
    numbers: unpaidNumbers,
    quiet: true,
  }),
  readUnpaid,
)
export const startUnifiedPayment = endpoint<OfOrder & { payType: string }, StartedPayment>({
  base: 'apiAddress',
  get: 'unified/order/dopayment',
  quiet: true,
  loading: 'common.waiting',
  patience: 3 * patience,
})

export const getUnpaidMembership = mapAnswers(
  endpoint<Omit<OfOrder, 'orderTransactionId'> & { transactionId: string }, UnpaidOrder>({
    base: 'hostName',
    get: 'divudodu/order/unifiedOrder/memberCard/toPayment',
    numbers: unpaidNumbers,
    badCodes: [0],
    quiet: true,
  }),
  readUnpaid,
)
export const startMembershipPayment = endpoint<
  { transactionId: string; payType: string; openId: string },
  StartedPayment
>({
  base: 'hostName',
  post: 'divudodu/order/unifiedOrder/memberCard/doPayment',
  okCodes: [1, 2001],
  token: 'header',
  quiet: true,
  loading: 'common.waiting',
  patience: 3 * patience,
})

/** The ways to pay for an order of vouchers. The order itself has the amount. */
export const getVoucherPayTypes = endpoint<
  { orderTransactionId: string },
  Partial<Pick<UnpaidOrder, 'payTypeList'>> | undefined
>({ base: 'apiAddress', get: 'order/toVouchersPayment', quiet: true })
export const startVoucherPayment = endpoint<OfOrder & { payType: string }, Partial<OrderSubmitReply>>({
  base: 'apiAddress',
  get: 'order/restaurant/vip/doVouchersPay',
  quiet: true,
  loading: 'common.waiting',
  patience: 3 * patience,
})

interface PayTypes {
  payTypeList?: PayType[]
  /** For goods of the mall that aren't delivered. */
  payTypeListV3?: PayType[]
}

/** The ways to pay for everything but meals: memberships, vouchers and flash sales, for instance. */
export const getPayTypes = mapAnswers(
  endpoint<{ locale: string }, PayTypes>({ base: 'apiAddress', get: 'unified/order/paytype/list' }),
  (offered): PayTypes => offered ?? {},
)

/** The ways to pay, for checkouts that have usual ones if the services name none. */
export const getPayTypesIfAny = optional(getPayTypes, {})

/** A bank card that the user has paid with before. */
export interface SavedCard {
  id: string
  /** Also names its picture. */
  brand: string
  last4Digits: string
  cardType: string
}

export const getSavedCards = mapAnswers(
  listEndpoint<{ userId: number }, SavedCard>({
    base: 'apiAddress',
    get: 'stripePay/card/list',
    quiet: true,
    patience,
  }),
  (cards) => cards.map((card) => ({ ...card, brand: card.brand ?? '' })),
)

/** A bank card that the phone can debit. */
export interface NetsCard {
  cardUniqueId: string
  bankName: string
  last4Digits: string
  /** Such as "2028-05". */
  expireDate: string
}

interface OfPhone {
  userId: number
  deviceId: string
}

const ofNets: EndpointSpec = { base: 'hostName', token: 'header', quiet: true, badCodes: [0] }

export const getNetsCards = listEndpoint<OfPhone, NetsCard>({
  base: 'hostName',
  get: 'payment/nets/card/list',
  okCodes: [2001],
  token: 'header',
  quiet: true,
  patience,
})
export const registerNetsCard = endpoint<OfPhone & { specificData: string }>({
  ...ofNets,
  post: 'payment/nets/register',
})
export const removeNetsCard = endpoint<Pick<NetsCard, 'cardUniqueId'>>({
  ...ofNets,
  delete: 'payment/nets/:cardUniqueId/delete',
})
export const debitNetsCard = endpoint<
  { orderTransactionId: string; specificData: string; userId: number; last4Digits: string },
  { responseCode: string; specificData?: string }
>({ ...ofNets, post: 'payment/nets/payment', patience: 3 * patience })

/** A payment in the chat app, as the services know it. */
export interface ChatPayment {
  orderTransactionId: string
  prepayId?: string
  openId: string
}

const confirming: EndpointSpec = {
  base: 'apiAddress',
  asForm: true,
  token: 'header',
  quiet: true,
  loading: 'common.waiting',
  patience,
}

/** Tells the services that the chat app was paid. They credit an order once, even if they hear it twice. */
export const confirmChatPayment = endpoint<ChatPayment>({
  ...confirming,
  post: 'order/wechatpay/aftersuccess',
})
export const confirmVoucherChatPayment = endpoint<ChatPayment>({
  ...confirming,
  post: 'order/wechatpay/vouchers/aftersuccess',
})
export const confirmUnifiedChatPayment = endpoint<ChatPayment>({
  ...confirming,
  post: 'unified/order/wechatpay/aftersuccess',
})
export const confirmChatTopUp = endpoint<Omit<ChatPayment, 'orderTransactionId'> & { transactionId: string }>({
  ...confirming,
  base: 'walletAddress',
  post: 'wallet/wechatpay/aftersuccess',
})
