import { expect, test } from 'vitest'
import {
  format, getDayDesc, getDaysSapnFromNow, getHourType, getTimestampDisToNow, isReserTime, toTimeStamp,
} from './time'

const now = new Date(2024, 4, 6, 12, 20)

test.each([
  ['2024-05-06 09:05:07', new Date(2024, 4, 6, 9, 5, 7).getTime()],
  ['2024-05-06', new Date(2024, 4, 6).getTime()],
  ['2024-05-06T09:05:07Z', Date.UTC(2024, 4, 6, 9, 5, 7)],
  [1714986307, 1714986307000],
  [1714986307000, 1714986307000],
  [now, now.getTime()],
])('%s is the moment %d', (moment, stamp) => {
  expect(toTimeStamp(moment)).toBe(stamp)
})

test.each([
  ['yyyy-mm-dd hh:MM:ss', '2024-05-06 09:05:07'],
  ['yyyy-m-d', '2024-5-6'],
  ['mm-dd hh:MM:ss', '05-06 09:05:07'],
  ['m月d日', '5月6日'],
])('%s writes %s', (pattern, text) => {
  expect(format('2024-05-06 09:05:07', pattern)).toBe(text)
})

test('a date that cannot be read is written as nothing', () => {
  expect(format('soon', 'yyyy-mm-dd')).toBe('')
})

test.each([
  ['2024-05-06 12:19:00', 60_000],
  ['2024-05-06 12:21:00', -60_000],
  ['', 0],
])('since "%s" %d ms have passed', (moment, passed) => {
  expect(getTimestampDisToNow(moment, now)).toBe(passed)
})

test.each([
  ['2024-05-04 23:00:00', '', ''],
  ['2024-05-05 00:00:00', '昨天', 'YDAY'],
  ['2024-05-05 23:00:00', '昨天', 'YDAY'],
  ['2024-05-06 23:59:59', '今天', 'TDAY'],
  ['2024-05-07 00:00:00', '明天', 'TMR'],
  ['2024-05-08 10:00:00', '后天', '后天'],
  ['2024-05-09 00:00:00', '', ''],
  ['soon', '', ''],
])('%s is "%s" or "%s"', (date, chinese, english) => {
  expect(getDayDesc(date, now, true)).toBe(chinese)
  expect(getDayDesc(date, now, false)).toBe(english)
})

test.each([
  ['2024-05-07 18:20:00', '1天', '1 days'],
  ['2024-05-07 12:19:59', '23小时', '23 hrs'],
  ['2024-05-06 17:20:00', '5小时', '5 hrs'],
  ['2024-05-06 12:19:59', '', ''],
  ['soon', '', ''],
])('until %s there is "%s" or "%s"', (end, chinese, english) => {
  expect(getDaysSapnFromNow(end, now, true)).toBe(chinese)
  expect(getDaysSapnFromNow(end, now, false)).toBe(english)
})

test.each([
  [0, '凌晨 12', 'AM 12'],
  [5, '凌晨 5', 'AM 5'],
  ['06', '早上 6', 'AM 6'],
  [8, '上午 8', 'AM 8'],
  [11, '上午 11', 'AM 11'],
  [12, '中午 12', 'PM 12'],
  [13, '下午 1', 'PM 1'],
  [17, '下午 5', 'PM 5'],
  [18, '傍晚 6', 'PM 6'],
  ['20', '晚上 8', 'PM 8'],
  [23, '晚上 11', 'PM 11'],
])('hour %s is "%s" or "%s"', (hour, chinese, english) => {
  expect(getHourType(hour, true)).toBe(chinese)
  expect(getHourType(hour, false)).toBe(english)
})

test.each([
  [0, '2024-05-06', 14, '即时订单，将尽快送达'],
  [0, '2024-05-06', '15', '预约订单，将在2小时后送达'],
  [1, '2024-05-06', 15, '预约订单，将在2小时后送达'],
  [0, '2024-05-07', 10, '预约订单，将在21小时后送达'],
  [0, '2024-05-08', 10, '预约订单，将在45小时后送达'],
  [1, '2024-05-07', 10, '预约订单，将在指定的时间送达'],
  [2, '2024-05-06', 13, '预约订单，将在指定的时间送达'],
])('date %d, %s at %s: %s', (dateIndex, date, hour, desc) => {
  expect(isReserTime(dateIndex, date, hour, now)).toEqual({ isReser: desc.startsWith('预约'), desc })
})
