import { expect, test } from 'vitest'
import { daysFromToday, formatTime } from './clock'

const now = new Date(2024, 4, 6, 12, 20)

test.each([
  ['2024-05-06 09:05:07', 'VN', '2024-05-06 09:05:07'],
  ['2024/5/6', undefined, '2024-05-06 00:00:00'],
  ['2024-05-06T09:05:07Z', 'SG', '2024-05-06 17:05:07'],
  ['2024-05-06T09:05:07Z', '', '2024-05-06 17:05:07'],
  [1714986307, 'MM', '2024-05-06 15:35:07'],
  [1714986307000, 'VN', '2024-05-06 16:05:07'],
  [now, undefined, '2024-05-06 12:20:00'],
])('at %s the clocks in %s show %s', (moment, countryCode, shown) => {
  expect(formatTime(moment, 'yyyy-mm-dd hh:MM:ss', countryCode)).toBe(shown)
})

test.each([
  ['yyyy-mm-dd hh:MM:ss', '2024-05-06 09:05:07'],
  ['yyyy-m-d', '2024-5-6'],
  ['mm-dd hh:MM:ss', '05-06 09:05:07'],
  ['m月d日', '5月6日'],
])('%s writes %s', (pattern, text) => {
  expect(formatTime('2024-05-06 09:05:07', pattern)).toBe(text)
})

test('a date that makes no sense becomes an empty text', () => {
  expect(formatTime('soon', 'yyyy-mm-dd')).toBe('')
})

test.each([
  ['2024-05-05 23:00:00', -1],
  ['2024-05-06 23:59:59', 0],
  ['2024-05-07 00:00:00', 1],
  ['2024-05-08 10:00:00', 2],
])('%s is %d days from today', (moment, days) => {
  expect(daysFromToday(moment, now)).toBe(days)
})
