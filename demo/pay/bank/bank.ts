import { randomUUID } from 'node:crypto'
import type { Clock } from '../../world/clock.ts'
import type { Debt, Receipt } from '../debts.ts'

type Collected = Pick<Debt, 'orderTransactionId' | 'orderSn' | 'amount' | 'currencySign'>

/** What the bank was asked to collect. */
export interface BankPayment extends Collected {
  payType: string
  /** The secret part of its address. */
  token: string
  /** How often it was paid. */
  times: number
}

/** The bank, which knows nothing of orders: it collects money, and tells the operator what it got. */
export function createBank(clock: Clock, tell: (receipt: Receipt) => void) {
  const payments: BankPayment[] = []
  const receipts: Receipt[] = []
  const bank = {
    payments,
    /** How many seconds the operator hears later of a payment. */
    delay: 0,
    /** Its pages open inside others. */
    canBeFramed: true,
    find: (token: string) => payments.find((payment) => payment.token === token),
    /** The payment for a debt and a pay type; the same one however often it is asked for. */
    collect({ orderTransactionId, orderSn, amount, currencySign }: Collected, payType: string) {
      const known = payments.find(
        (payment) => payment.orderTransactionId === orderTransactionId && payment.payType === payType,
      )
      if (known) return known
      const payment = { orderTransactionId, orderSn, amount, currencySign, payType, token: randomUUID(), times: 0 }
      payments.push(payment)
      return payment
    },
    /** Takes the money from a card that the operator knows, and tells him at once. */
    charge(payment: BankPayment): Receipt {
      const { amount, orderTransactionId, payType } = payment
      payment.times++
      return { id: randomUUID(), orderTransactionId, payType, amount }
    },
    /** Takes the money from whoever pays. He may do so twice. */
    pay(payment: BankPayment) {
      const receipt = bank.charge(payment)
      clock.later(bank.delay * 1000, () => {
        receipts.push(receipt)
        tell(receipt)
      })
    },
    /** What the operator was told, for who asks again. */
    receiptsFor: (orderTransactionId: string) =>
      receipts.filter((receipt) => receipt.orderTransactionId === orderTransactionId),
  }
  return bank
}
