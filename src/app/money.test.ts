import { expect, onTestFinished, test } from 'vitest'
import { language } from '@/locale'
import { billed, cents, exact, money } from './money'

test.each([
  [0.1 + 0.2, 0.3],
  [1.1 * 3, 3.3],
  [1.1 * 3 - 3.3, 0],
  [19.9 - 20, -0.1],
  [1234567.89, 1234567.89],
  [0, 0],
])('%d becomes %d', (sum, amount) => {
  expect(exact(sum)).toBe(amount)
})

test.each([
  [1.005, 1.01],
  [4.3 * 0.15, 0.65],
  [2.344, 2.34],
])('%d is charged as %d', (amount, charged) => {
  expect(cents(amount)).toBe(charged)
})

test.each([
  [8, 'S$', 'S$8'],
  [8.8, 'S$', 'S$8.80'],
  ['9.00', 'RM', 'RM9'],
  ['1.5', '¥', '¥1.50'],
  [null, '$', '$0'],
  [1234.5, '$', '$1,234.50'],
  [45_000, '₫', '₫45,000'],
  [1_234_567.4, 'Rp', 'Rp1,234,567'],
  [85, undefined, '85'],
])('%s in %s is written %s', (amount, currency, text) => {
  expect(money(amount, currency)).toBe(text)
})

test.each(['₫', 'đ', 'VND'])('a bill in %s has no cents', (currency) => {
  expect(billed(45_000, currency)).toBe(`${currency}45,000`)
})

test('Vietnamese readers see points between the thousands of dongs', () => {
  language.value = 'vn'
  onTestFinished(() => {
    language.value = 'en'
  })
  expect([money(1_278_000, '₫'), money(1234.5, 'S$')]).toEqual(['₫1.278.000', 'S$1,234.50'])
})
