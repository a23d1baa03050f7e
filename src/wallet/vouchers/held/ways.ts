import type { Reply } from '@/app/services/http'
import type { MessageKey } from '@/locale'
import { holder } from '../holder'
import { refundHeldVouchers, spendHeldVouchers, type HeldVouchers } from '../services'

/** A way to part with vouchers: what its user is told, in this order, and who is asked. */
export interface Way {
  name: MessageKey
  left: MessageKey
  howMany: MessageKey
  button: MessageKey
  none: MessageKey
  tooMany: MessageKey
  title: MessageKey
  question: MessageKey
  done: MessageKey
  failed: MessageKey
  send: (vouchers: HeldVouchers, count: number) => Promise<Reply<null>>
}

export const toUse: Way = {
  name: 'wallet.toUse',
  left: 'couponDetail.currentAvailable',
  howMany: 'couponDetail.selectCNum',
  button: 'heldVouchers.use',
  none: 'heldVouchers.useNone',
  tooMany: 'heldVouchers.useTooMany',
  title: 'heldVouchers.useTitle',
  question: 'heldVouchers.useQuestion',
  done: 'heldVouchers.used',
  failed: 'heldVouchers.useFailed',
  send: (useVouchers, useCount) => spendHeldVouchers({ ...holder(), useCount, useVouchers }),
}

export const toRefund: Way = {
  name: 'wallet.refused',
  left: 'couponDetail.refundable',
  howMany: 'couponDetail.refundCNum',
  button: 'couponDetail.refund',
  none: 'heldVouchers.refundNone',
  tooMany: 'heldVouchers.refundTooMany',
  title: 'heldVouchers.refundTitle',
  question: 'heldVouchers.refundQuestion',
  done: 'orderDetail.refunded',
  failed: 'voucherCodes.refundFailed',
  send: (refundVouchers, vouchersCount) => refundHeldVouchers({ ...holder(), vouchersCount, refundVouchers }),
}
