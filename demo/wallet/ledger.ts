/*
 * Keeps a user's wallet as a list of transactions. `receive` and `pay` check an amount and pass it
 * to `write`, and `balance` is worked out from the list at each reading, so no separate total can
 * drift from it.
 */
import type { WalletTransaction } from '@/app/wallet/services'
import type { Text, WithTexts } from '../server/language.ts'
import { writtenTime } from '../world/calendar.ts'
import type { Clock } from '../world/clock.ts'
import { toCents } from '../world/money.ts'

/** The kinds of transactions. */
const incoming = {
  topup: { en: 'Top-up', zh: '充值' },
  reward: { en: 'Top-up reward', zh: '充值赠送' },
  gift: { en: 'Gift', zh: '平台赠送' },
  refund: { en: 'Refund', zh: '退款' },
}
/**
 * These keys also decide the sign: `balance` subtracts each type found here and adds the others.
 */
const outgoing = {
  pay: { en: 'Order', zh: '订单支付' },
  flashe_pay: { en: 'Flash sale', zh: '秒杀购买' },
  vouchers_order: { en: 'Voucher', zh: '代金券购买' },
  cash_out: { en: 'Back to your bank', zh: '原路退回' },
}

type Income = keyof typeof incoming
type Expense = keyof typeof outgoing

type Transaction = WithTexts<WalletTransaction, 'issueTypeDesc' | 'remark' | 'statusDesc'>
type Details = Pick<Transaction, 'transactionId' | 'outTradeNo' | 'remark' | 'canRequestRefund'>

interface About extends Partial<Details> {
  /** Now, unless given. */
  at?: number
}

export const notEnough: Text = { en: "There isn't enough in your wallet", zh: '钱包余额不足' }

/** All transactions of one user. The balance is their sum. */
export function createLedger(clock: Clock, countryCode: string) {
  /** The newest first. */
  const transactions: Transaction[] = []

  function write(issueType: Income | Expense, amount: number, about: About) {
    const { at = clock.now(), canRequestRefund = false, ...details } = about
    const time = writtenTime(countryCode, at)
    // Entries go in front whatever their `at`, so past ones must be written in order of time. The
    // id joins date and running number: the first entry on 2025-03-05 gets 25030500001. `details`
    // comes last, so a given `transactionId` replaces it.
    transactions.unshift({
      transactionId: `${time.slice(2, 10).replaceAll('-', '')}${String(transactions.length + 1).padStart(5, '0')}`,
      issueType,
      issueTypeDesc: { ...incoming, ...outgoing }[issueType],
      issueAmount: amount,
      issueAmountOrig: amount,
      issueDate: time.slice(0, 16),
      statusDesc: issueType === 'cash_out' ? { en: 'Under way', zh: '处理中' } : { en: 'Completed', zh: '已完成' },
      canRequestRefund,
      ...details,
    })
  }

  const ledger = {
    transactions,
    get balance() {
      // Sums of decimal fractions are inexact, as 0.1 + 0.2 shows, so the total goes through
      // `toCents`.
      return toCents(
        transactions.reduce(
          (sum, { issueType, issueAmount }) => sum + (issueType in outgoing ? -issueAmount : issueAmount),
          0,
        ),
      )
    },
    receive(amount: number, why: Income = 'gift', about: About = {}) {
      // Written as a negation so that NaN is refused too. Zero is accepted but leaves no entry.
      if (!(amount >= 0)) throw new RangeError(`Not an amount: ${amount}`)
      if (amount) write(why, amount, about)
    },
    pay(amount: number, why: Expense = 'pay', about: About = {}) {
      const { balance } = ledger
      // The whole balance may be spent: with 10 left, 10 passes and 10.01 throws.
      if (!(amount >= 0 && amount <= balance)) throw new RangeError(`${balance} can't pay ${amount}`)
      if (amount) write(why, amount, about)
    },
  }
  return ledger
}

export type Ledger = Pick<ReturnType<typeof createLedger>, 'balance' | 'receive' | 'pay'>
