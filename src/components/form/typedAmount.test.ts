/*
 * Checks what is left of typed amounts: with cents, 1.999 is cut to 1.99, while ₫ has none, so
 * 50.000 becomes 50000.
 */
import { expect, it } from 'vitest'
import { typedAmount } from './typedAmount'

it.each([
  ['12.5', '$', '12.5'],
  ['12,50', '$', '12.50'],
  ['１２。５', '$', '12.5'],
  ['1.999', '$', '1.99'],
  ['$ 7.', '$', '7.'],
  ['-3', '$', '3'],
  ['ten', '$', ''],
  ['50.000', '₫', '50000'],
])('%s typed in %s is %s', (text, currency, amount) => {
  expect(typedAmount(text, currency)).toBe(amount)
})
