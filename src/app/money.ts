import { locale } from '@/locale'

/** Takes the noise of floating-point sums out of an amount: 0.1 + 0.2 is 0.3, and without 0.3 nothing is left. */
export const exact = (amount: number) => Number(amount.toFixed(6))

/** An amount in whole cents, half ones up, as the services count. */
export const cents = (amount: number) => Math.round(exact(amount * 100)) / 100

type Amount = number | string | null | undefined

/** Money without coins for parts of it: Vietnam's, Indonesia's and Myanmar's. */
const wholeOnly = ['₫', 'Rp', 'K']
export const hasCents = (currency: string) => !wholeOnly.includes(currency)

/** An amount as people write it: thousands stand apart, a whole one has no cents, any other has both of them. */
export function written(amount: Amount, currency: string, { isBilled = false } = {}) {
  const number = exact(Number(amount) || 0)
  const decimals = hasCents(currency) && (isBilled || !Number.isInteger(number)) ? 2 : 0
  return number.toFixed(decimals).replace(/\B(?=(\d{3})+\b)/g, ',')
}

/** An amount with its currency, for a sentence. What something costs is shown by `Price`. */
export const money = (amount: Amount, currency: string) => currency + written(amount, currency)

/** The same on a bill: there every amount has its cents. */
export const billed = (amount: Amount, currency: string) => currency + written(amount, currency, { isBilled: true })

/** What is left to pay, 0.9, as a discount: Chinese readers are told that in tenths, others what is off in per cent. */
export function discountFor(left: number) {
  const percent = Math.round(100 * left)
  return locale.value === 'zh-CN' ? percent / 10 : 100 - percent
}
