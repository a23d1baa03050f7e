/*
 * Gives a new ledger a believable past by replaying 27 weeks through its own receive and pay, then
 * closing the gap to the wanted balance. Calls run from the oldest date to the newest, also within
 * a week, so the running balance is right at every step.
 */
import { DAY } from '../world/clock.ts'
import { toCents } from '../world/money.ts'
import { randomFrom } from '../world/pictures/random.ts'
import type { Ledger } from './ledger.ts'

/** Adds the transactions of half a year, after which the wallet has the given balance. */
export function addPastTransactions(ledger: Ledger, now: number, balance: number) {
  // The fixed text as seed keeps the amounts from depending on chance.
  const { next } = randomFrom('half a year')
  for (let week = 27; week > 0; week--) {
    // Day 0 of week 27 is 189 days before now, and day 3 of week 2 is 11 days before.
    const on = (day: number) => now - (7 * week - day) * DAY
    // A refund and its cash-out carry the number of the payment they belong to.
    const outTradeNo = String(500_000 - week)
    // With next() from 0 to 1 this is 6 to 24 with one decimal; 0.5 gives 15.
    const amount = Math.round(60 + next() * 180) / 10
    // Topping up below 25 keeps the balance above the largest payment, 24.
    if (ledger.balance < 25) {
      ledger.receive(50, 'topup', { at: on(0) })
      ledger.receive(2, 'reward', { at: on(0) })
    }
    // Weeks 21, 12 and 3 are voucher orders, weeks 23, 14 and 5 the other kind.
    const kind = ({ 3: 'vouchers_order', 5: 'flashe_pay' } as const)[week % 9] ?? 'pay'
    ledger.pay(amount, kind, { at: on(1), outTradeNo })
    // Weeks 26, 20, 14, 8 and 2 are refunded. All but the last are cashed out a day later, so just
    // one refund is left to request.
    if (week % 6 === 2) {
      const remark = { en: 'The restaurant had to close', zh: '餐厅临时歇业' }
      ledger.receive(amount, 'refund', { at: on(2), outTradeNo, remark, canRequestRefund: week === 2 })
      if (week > 2) ledger.pay(amount, 'cash_out', { at: on(3), outTradeNo })
    }
  }
  // A ledger at 40 that should hold 44.6 receives 4.6; one at 50 pays 5.4.
  const missing = toCents(balance - ledger.balance)
  if (missing > 0) ledger.receive(missing)
  else ledger.pay(-missing)
}
