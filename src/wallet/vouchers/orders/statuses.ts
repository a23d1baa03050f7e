import type { VoucherOrder } from '@/app/orders'
import { checkIcon, closeIcon, walletIcon } from '@/kit/icons'
import type { MessageKey } from '@/locale'

export type Status = VoucherOrder['couponStatus']

interface Words {
  name: MessageKey
  heading: MessageKey
  icon: string
}

const statuses: Partial<Record<string, Words>> = {
  TOPAY: { name: 'order.noPay', heading: 'order.waitPay2', icon: walletIcon },
  TOUSE: { name: 'order.available', heading: 'order.ocompleted', icon: checkIcon },
  USED: { name: 'order.used', heading: 'order.ocompleted', icon: checkIcon },
  EXPIRED: { name: 'order.expired', heading: 'order.expired', icon: closeIcon },
  REFUND: { name: 'voucherOrders.refunded', heading: 'voucherOrders.refundedOrder', icon: walletIcon },
  CANCELLED: { name: 'cardDetail.cancelled', heading: 'cardDetail.cancelled', icon: closeIcon },
}

/**
 * For the status of an order: a word for its card, and the heading of its page with an icon. An order whose status the app
 * doesn't know has none.
 */
export const wordsFor = (status?: Status) => statuses[status ?? '']

/** The tabs of the list. Cancelled orders only appear under "all". */
export const tabs: { status: Status | ''; name: MessageKey }[] = [
  { status: '', name: 'order.all' },
  { status: 'TOPAY', name: 'order.noPay' },
  { status: 'TOUSE', name: 'order.available' },
  { status: 'USED', name: 'order.used' },
  { status: 'EXPIRED', name: 'order.expired' },
  { status: 'REFUND', name: 'order.refunded' },
]

/** For orders without a picture. */
export const noPicture = 'resource/order/logo.png'
