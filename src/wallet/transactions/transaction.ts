import type { WalletTransaction } from '@/app/wallet'
import type { MessageKey } from '@/locale'
import { worded } from '@/locale/worded'

const outgoing = ['pay', 'flashe_pay', 'cash_out', 'vouchers_order']

export const goesOut = ({ issueType }: WalletTransaction) => outgoing.includes(issueType)

const names: Partial<Record<string, MessageKey>> = {
  pay: 'transactions.order',
  flashe_pay: 'transactions.flashSale',
  vouchers_order: 'transactions.vouchers',
  cash_out: 'transactions.toBank',
  refund: 'transactions.refund',
  topup: 'wallet.topup',
}

/** What the user reads of a transaction's type. */
export const nameOf = ({ issueType, issueTypeDesc }: WalletTransaction) => worded(issueTypeDesc, names[issueType])

export const amountOf = (transaction: WalletTransaction) =>
  goesOut(transaction) ? transaction.issueAmount : transaction.issueAmountOrig

/** A refund can be sent on to where the user paid from, as long as the wallet still has the money. */
export const canBeRefunded = ({ canRequestRefund, issueAmount, issueAmountOrig }: WalletTransaction, balance: number) =>
  canRequestRefund && balance >= Math.min(issueAmount, issueAmountOrig)
