import type { PayType } from '@/checkout/payTypes'
import type { PaymentServiceRate } from '@/checkout/price/services'
import type { Text } from '../../server/language.ts'
import { feeIn } from '../money.ts'

/** What the operator's platform costs: more for a larger order. */
export const platformFee = (countryCode: string, dishes: number) =>
  feeIn(countryCode, dishes < feeIn(countryCode, 30) ? 0.4 : 0.8)

export const tipsIn = (countryCode: string) => [1, 2, 5].map((dollars) => feeIn(countryCode, dollars))

export const paymentRates: PaymentServiceRate[] = [
  { payType: 'CASH_PAY', rate: 1, service: 'Cash desk' },
  { payType: 'CREDITCARD_PAY', rate: 2.5, service: 'Card desk' },
]

const cash: Text = { en: 'Cash', zh: '现金支付' }
const remark: Text = { en: 'Please have the right amount ready', zh: '请准备好零钱' }

export const payTypes = (language: keyof Text): PayType[] =>
  [{ payTypeCode: 'CASH_PAY', payTypeDesc: cash[language], remark: remark[language] }]
