import type { PayType } from '@/checkout/payTypes'
import type { PaymentServiceRate } from '@/checkout/price/services'
import type { Language, Text } from '../../server/language.ts'
import { feeIn } from '../money.ts'

/** What the operator takes for his platform: less for a meal for one. */
export const platformFee = (countryCode: string, ordered: number) =>
  feeIn(countryCode, ordered < feeIn(countryCode, 30) ? 0.4 : 0.8)

export const tipsIn = (countryCode: string) => [1, 2, 5].map((dollars) => feeIn(countryCode, dollars))

export const paymentRates: PaymentServiceRate[] = [
  { payType: 'CASH_PAY', rate: 1, service: 'Coin Counter' },
  { payType: 'CREDITCARD_PAY', rate: 2.5, service: 'Card Desk' },
]

const cash: Text = { en: 'Cash', zh: '现金支付' }
const remark: Text = { en: 'Please have it ready, the rider has no change', zh: '请备好零钱，骑手无法找零' }

export const payTypesIn = (language: Language): PayType[] =>
  [{ payTypeCode: 'CASH_PAY', payTypeDesc: cash[language], remark: remark[language] }]
