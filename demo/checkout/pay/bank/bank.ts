import { randomUUID } from 'node:crypto'
import type { Clock } from '../../../world/clock.ts'
import type { Debt, Receipt } from '../debts.ts'

type Amount = Pick<Debt, 'orderTransactionId' | 'orderSn' | 'amount' | 'currencySign'>

/** A payment that the bank collects. */
export interface BankPayment extends Amount {
  payType: string
  /** The secret part of its address. */
  token: string
  timesPaid: number
}

/** The bank collects money and reports it to the operator. It knows nothing of orders. */
export function createBank(clock: Clock, report: (receipt: Receipt) => void) {
  const payments: BankPayment[] = []
  const receipts: Receipt[] = []
  const bank = {
    payments,
    /** The seconds after which it reports a payment. */
    delay: 0,
    /** Its pages open inside the app. */
    canBeFramed: true,
    find: (token: string) => payments.find((payment) => payment.token === token),
    /** Finds or begins the payment for a debt with a pay type. */
    collect({ orderTransactionId, orderSn, amount, currencySign }: Amount, payType: string) {
      const existing = payments.find(
        (payment) => payment.orderTransactionId === orderTransactionId && payment.payType === payType,
      )
      if (existing) return existing
      const payment = { orderTransactionId, orderSn, amount, currencySign, payType, token: randomUUID(), timesPaid: 0 }
      payments.push(payment)
      return payment
    },
    /** Charges a card that the operator knows, and answers the receipt at once. */
    charge(payment: BankPayment): Receipt {
      const { amount, orderTransactionId, payType } = payment
      payment.timesPaid++
      return { id: randomUUID(), orderTransactionId, payType, amount }
    },
    /** Somebody pays. They may do so twice. */
    pay(payment: BankPayment) {
      const receipt = bank.charge(payment)
      clock.later(bank.delay * 1000, () => {
        receipts.push(receipt)
        report(receipt)
      })
    },
    /** The receipts that it has reported. */
    receiptsFor: (orderTransactionId: string) =>
      receipts.filter((receipt) => receipt.orderTransactionId === orderTransactionId),
  }
  return bank
}
