import { CANCELLED, getMembershipOrder, getOrder, getPurchase, getVoucherOrder, type OrderState } from '@/app/orders'
import type { Reply } from '@/app/services/http'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { useSession } from '@/app/session'
import { getTransactions } from '@/app/wallet'
import { locale, t } from '@/locale'
import { findPurchases } from '../purchase/findPurchases'

/** What the services know of a payment. */
export interface PaymentStatus {
  isPaid: boolean
  /** Set if the order was cancelled. In the services' words, which also say whether money went back. */
  cancelled?: string
}

/** Answers nothing if the services can't be reached. */
export type GetPaymentStatus = (orderTransactionId: string) => Promise<PaymentStatus | undefined>

const statusOf = ({ orderStatus, orderStatusDesc, payStatus }: OrderState): PaymentStatus =>
  orderStatus === CANCELLED ? { isPaid: false, cancelled: orderStatusDesc } : { isPaid: payStatus === 1 }

const readStatus = (reply: Reply<OrderState>) => (reply.ok ? statusOf(reply.data) : undefined)

export const getMealStatus: GetPaymentStatus = async (orderTransactionId) =>
  readStatus(await getOrder({ orderTransactionId, ...localeAndPlatform() }))

export const getPurchaseStatus: GetPaymentStatus = async (orderTransactionId) =>
  readStatus(await getPurchase({ orderTransactionId, locale: locale.value }))

/** An addition to an order has no record of its own, only its entry among the current orders. */
export const getAdditionStatus: GetPaymentStatus = async (orderTransactionId) => {
  const additions = await findPurchases(['addOnOrders'])
  const addition = additions?.find((one) => String(one.orderTransactionId) === String(orderTransactionId))
  return addition && statusOf(addition)
}

export const getMembershipStatus: GetPaymentStatus = async (orderTransactionId) => {
  const reply = await getMembershipOrder({ orderTransactionId })
  if (!reply.ok) return
  const { payStatus } = reply.data
  const isOpen = payStatus === 0 || payStatus === 1
  return isOpen ? { isPaid: payStatus === 1 } : { isPaid: false, cancelled: t('cashier.closed') }
}

export const getVoucherStatus: GetPaymentStatus = async (orderTransactionId) => {
  const reply = await getVoucherOrder({ orderTransactionId, ...localeAndPlatform() })
  if (!reply.ok) return
  const { couponStatus } = reply.data
  return couponStatus === 'CANCELLED'
    ? { isPaid: false, cancelled: t('order.ocancel') }
    : { isPaid: couponStatus !== 'TOPAY' }
}

/** Money that arrived in the wallet is among its newest transactions, under the number of the top-up. */
export const getTopUpStatus: GetPaymentStatus = async (transactionId) => {
  const reply = await getTransactions({ userId: useSession().userId, locale: locale.value, pageNo: 1, pageSize: 20 })
  // The services may write it as a number.
  if (reply.ok) return { isPaid: reply.data.some((one) => String(one.transactionId) === String(transactionId)) }
}
