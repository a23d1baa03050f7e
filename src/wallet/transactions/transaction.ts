import type { TransactionKind, WalletTransaction } from '@/app/wallet'
import type { MessageKey } from '@/locale'
import { worded } from '@/locale/worded'

const kinds: Record<TransactionKind, { name: MessageKey; goesOut?: true }> = {
  topup: { name: 'transactions.topUp' },
  reward: { name: 'transactions.reward' },
  gift: { name: 'transactions.gift' },
  refund: { name: 'transactions.refund' },
  pay: { name: 'transactions.order', goesOut: true },
  flashe_pay: { name: 'transactions.flashSale', goesOut: true },
  vouchers_order: { name: 'transactions.vouchers', goesOut: true },
  cash_out: { name: 'transactions.toBank', goesOut: true },
}
const kindOf = ({ issueType }: WalletTransaction) => (kinds as Partial<typeof kinds>)[issueType]

export const goesOut = (transaction: WalletTransaction) => Boolean(kindOf(transaction)?.goesOut)

/** What the user reads of a transaction's type. */
export const nameOf = (transaction: WalletTransaction) => worded(transaction.issueTypeDesc, kindOf(transaction)?.name)

export const amountOf = (transaction: WalletTransaction) =>
  goesOut(transaction) ? transaction.issueAmount : transaction.issueAmountOrig

/** A refund can be sent on to where the user paid from, as long as the wallet still has the money. */
export const canBeRefunded = ({ canRequestRefund, issueAmount, issueAmountOrig }: WalletTransaction, balance: number) =>
  canRequestRefund && balance >= Math.min(issueAmount, issueAmountOrig)
