import { CANCELLED, getMembershipOrder, getOrder, getPurchase, getVoucherOrder, type OrderState } from '@/app/orders'
import type { Reply } from '@/app/services/http'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { useSession } from '@/app/session'
import { getTransactions } from '@/app/wallet'
import { locale, t } from '@/locale'

/** What the services know of a payment. */
export interface PaymentStatus {
  isPaid: boolean
  /** Set if the order was cancelled. In the services' words, which also say whether money went back. */
  cancelled?: string
}

/** Answers nothing if the services can't be reached. */
export type GetPaymentStatus = (orderTransactionId: string) => Promise<PaymentStatus | undefined>

function readStatus(reply: Reply<OrderState>): PaymentStatus | undefined {
  if (!reply.ok) return
  const { orderStatus, orderStatusDesc, payStatus } = reply.data
  return orderStatus === CANCELLED ? { isPaid: false, cancelled: orderStatusDesc } : { isPaid: payStatus === 1 }
}

export const getMealStatus: GetPaymentStatus = async (orderTransactionId) =>
  readStatus(await getOrder({ orderTransactionId, ...localeAndPlatform() }))

export const getPurchaseStatus: GetPaymentStatus = async (orderTransactionId) =>
  readStatus(await getPurchase({ orderTransactionId, locale: locale.value }))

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
