import { expect, test } from 'vitest'
import { saleDay, timeLeft } from './saleTimes'

const now = new Date(2024, 4, 6, 12, 20)

test.each([
  ['2024-05-04 23:00:00', undefined],
  ['2024-05-05 00:00:00', 'sale.yesterday'],
  ['2024-05-06 23:59:59', 'sale.today'],
  ['2024-05-07 00:00:00', 'sale.tomorrow'],
  ['2024-05-08 10:00:00', 'sale.dayAfter'],
  ['2024-05-09 00:00:00', undefined],
  ['soon', undefined],
])('a sale at %s is on %s', (start, day) => {
  expect(saleDay(start, now)).toBe(day)
})

test.each([
  ['2024-05-08 18:20:00', ['sale.days', { count: 2 }]],
  ['2024-05-07 18:20:00', ['sale.day']],
  ['2024-05-07 12:19:59', ['sale.hours', { count: 23 }]],
  ['2024-05-06 17:20:00', ['sale.hours', { count: 5 }]],
  ['2024-05-06 12:40:00', ['sale.hour']],
  ['2024-05-06 12:19:59', undefined],
  ['soon', undefined],
])('until %s there are %j', (end, left) => {
  expect(timeLeft(end, now)).toEqual(left)
})
