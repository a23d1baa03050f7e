import { expect, test } from 'vitest'
import { daysFromToday, formatTime, timestamp } from './time'

const now = new Date(2024, 4, 6, 12, 20)

test.each([
  ['2024-05-06 09:05:07', new Date(2024, 4, 6, 9, 5, 7).getTime()],
  ['2024-05-06', new Date(2024, 4, 6).getTime()],
  ['2024-05-06T09:05:07Z', Date.UTC(2024, 4, 6, 9, 5, 7)],
  [1714986307, 1714986307000],
  [1714986307000, 1714986307000],
  [now, now.getTime()],
])('%s is the moment %d', (moment, stamp) => {
  expect(timestamp(moment)).toBe(stamp)
})

test.each([
  ['yyyy-mm-dd hh:MM:ss', '2024-05-06 09:05:07'],
  ['yyyy-m-d', '2024-5-6'],
  ['mm-dd hh:MM:ss', '05-06 09:05:07'],
  ['m月d日', '5月6日'],
])('%s writes %s', (pattern, text) => {
  expect(formatTime('2024-05-06 09:05:07', pattern)).toBe(text)
})

test('a date that cannot be read is written as nothing', () => {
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
