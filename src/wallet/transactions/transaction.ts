import type { WalletTransaction } from '@/app/wallet'

const outgoing = ['pay', 'flashe_pay', 'cash_out', 'vouchers_order']

export const goesOut = ({ issueType }: WalletTransaction) => outgoing.includes(issueType)

export const amountOf = (transaction: WalletTransaction) =>
  goesOut(transaction) ? transaction.issueAmount : transaction.issueAmountOrig

/** A refund can be sent on to where the user paid from, as long as the wallet still has the money. */
export const canBeRefunded = ({ canRequestRefund, issueAmount, issueAmountOrig }: WalletTransaction, balance: number) =>
  canRequestRefund && balance >= Math.min(issueAmount, issueAmountOrig)
