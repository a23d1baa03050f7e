/*
 * Describes using and refunding vouchers as two objects of one shape, so that `useOwnVouchers` can
 * run either without knowing which. The texts are keys that get translated where they are shown.
 * `send` reads the user through `voucherUser()` when it is called, and passes on the reply as it
 * comes, refusals included.
 */
import type { Reply } from '@/app/services/http'
import type { MessageKey } from '@/locale'
import { refundOwnVouchers, spendOwnVouchers, type OwnVouchers } from '../services'
import { voucherUser } from '../voucherUser'

/** Something that the user can do with their vouchers, and the texts for it in the order in which they appear. */
export interface VoucherAction {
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
  send: (vouchers: OwnVouchers, count: number) => Promise<Reply<null>>
}

export const spendVouchers: VoucherAction = {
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
  // The shorthand makes the parameter names the field names of the request, so renaming one
  // changes what is sent.
  send: (useVouchers, useCount) => spendOwnVouchers({ ...voucherUser(), useCount, useVouchers }),
}

export const refundVouchers: VoucherAction = {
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
  // This request has its count in `vouchersCount`, where the one for using has `useCount`.
  send: (refundVouchers, vouchersCount) => refundOwnVouchers({ ...voucherUser(), vouchersCount, refundVouchers }),
}
