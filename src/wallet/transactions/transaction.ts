import type { WalletTransaction } from '@/app/wallet'

const outgoing = ['pay', 'flashe_pay', 'cash_out', 'vouchers_order']

/** Whether money left the wallet. It came in where it didn't. */
export const goesOut = ({ issueType }: WalletTransaction) => outgoing.includes(issueType)

export const amountOf = (transaction: WalletTransaction) =>
  goesOut(transaction) ? transaction.issueAmount : transaction.issueAmountOrig

/** Money that came back can go on to where it was paid from, as long as the wallet still has it. */
export const canBeRefunded = ({ canRequestRefund, issueAmount, issueAmountOrig }: WalletTransaction, balance: number) =>
  canRequestRefund && balance >= Math.min(issueAmount, issueAmountOrig)
