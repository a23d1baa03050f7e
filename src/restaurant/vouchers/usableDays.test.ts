import { expect, it } from 'vitest'
import { setLocale } from '@/locale'
import { usableDays } from './usableDays'

const week = ['周一', '周二', '周三', '周四', '周五', '周六', '周日', '周一']

it.each<[number | undefined, string]>([
  [undefined, ''],
  [0, '可用'],
  [1, '周一可用'],
  [2, '周一,周二可用'],
  [3, '周一,...,周三可用'],
  [6, '周一,...,周六可用'],
  [7, '周一至周日可用'],
  [8, ''],
])('%s days are written as "%s"', async (days, line) => {
  await setLocale('zh-CN')
  expect(usableDays(days === undefined ? undefined : week.slice(0, days))).toBe(line)
})

it('all days are named if asked for', async () => {
  await setLocale('zh-CN')
  expect(usableDays(week.slice(0, 3), { all: true })).toBe('周一,周二,周三可用')
  expect(usableDays(week.slice(0, 7), { all: true })).toBe('周一至周日可用')
})

it('English days have spaces between them', async () => {
  await setLocale('en')
  expect(usableDays(['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'])).toBe('Mon to Sun available')
  expect(usableDays(['Mon', 'Tue', 'Wed'], { all: true })).toBe('Mon, Tue, Wed available')
  expect(usableDays(['Mon', 'Tue', 'Wed'], { ending: '' })).toBe('Mon,...,Wed')
})

it('Vietnamese readers get their own names of the days', async () => {
  await setLocale('vn')
  expect(usableDays(['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'])).toBe('Thứ 2 tới CN khả dụng')
})
