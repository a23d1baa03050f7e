import { expect, test } from 'vitest'
import { exact, written } from './money'

test.each([
  [0.1 + 0.2, 0.3],
  [1.1 * 3, 3.3],
  [19.9 - 20, -0.1],
  [1234567.89, 1234567.89],
  [0, 0],
])('%d is shown as %d', (sum, amount) => {
  expect(exact(sum)).toBe(amount)
})

test.each([[8, '8'], [8.8, '8.80'], [45_000, '45000'], ['1.5', '1.50'], [null, '0']])('%s is written %s', (amount, text) => {
  expect(written(amount)).toBe(text)
})
