import { language, locale } from '@/locale'

/** Removes the tiny errors of floating-point sums: 0.1 + 0.2 becomes 0.3. */
export const exact = (amount: number) => Number(amount.toFixed(6))

/** Rounds an amount to whole cents, as the services do. */
export const cents = (amount: number) => Math.round(exact(amount * 100)) / 100

type Amount = number | string | null | undefined

/** Currencies in all the ways in which they are written. */
const withoutCents = ['₫', 'đ', 'VND', 'Rp', 'IDR', 'K', 'MMK']
export const hasCents = (currency: string) => !withoutCents.includes(currency)

/**
 * Writes an amount with grouped thousands, and with two decimals unless it is whole. On a bill, it always has them. For
 * Vietnamese readers, a comma begins the decimals. So they get points between the thousands where there are no cents.
 */
export function written(amount: Amount, currency: string, { isBilled = false } = {}) {
  const number = exact(Number(amount) || 0)
  const decimals = hasCents(currency) && (isBilled || !Number.isInteger(number)) ? 2 : 0
  const separator = language.value === 'vn' && !hasCents(currency) ? '.' : ','
  return number.toFixed(decimals).replace(/\B(?=(\d{3})+\b)/g, separator)
}

/** An amount with its currency, for use in a sentence. For a price by itself, use the component `Price`. */
export const money = (amount: Amount, currency = '') => currency + written(amount, currency)

/** An amount with its currency, as on a bill. */
export const billed = (amount: Amount, currency = '') => currency + written(amount, currency, { isBilled: true })

/**
 * The number in the name of a discount. If 0.9 of the price is to be paid, it is 9 in Chinese ("9折"), and 10 in other
 * languages ("10% off").
 */
export function discountFor(partToPay: number) {
  const percent = Math.round(100 * partToPay)
  return locale.value === 'zh-CN' ? percent / 10 : 100 - percent
}
