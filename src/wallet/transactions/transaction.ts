import type { WalletTransaction } from '@/app/wallet'

const outgoing = ['pay', 'flashe_pay', 'cash_out', 'vouchers_order']

/** Whether money left the wallet. It came in where it didn't. */
export const goesOut = ({ issueType }: WalletTransaction) => outgoing.includes(issueType)

export const amountOf = (transaction: WalletTransaction) =>
  (goesOut(transaction) ? transaction.issueAmount : transaction.issueAmountOrig)

/** Money that came back can go on to where it was paid from, as long as the wallet still has it. */
export const canBeRefunded = ({ canRequestRefund, issueAmount, issueAmountOrig }: WalletTransaction, balance: number) =>
  canRequestRefund && balance >= Math.min(issueAmount, issueAmountOrig)

/** In the order in which they come, month by month, such as "2025-03"; without one where a date can't be read. */
export function byMonth(transactions: WalletTransaction[]) {
  const months: { month: string; transactions: WalletTransaction[] }[] = []
  for (const transaction of transactions) {
    const month = /^\d{4}-\d{2}/.exec(transaction.issueDate)?.[0] ?? ''
    if (months.at(-1)?.month !== month) months.push({ month, transactions: [] })
    months.at(-1)!.transactions.push(transaction)
  }
  return months
}
