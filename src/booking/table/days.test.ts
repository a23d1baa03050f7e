import { expect, it } from 'vitest'
import { dayInWords, daysFrom } from './days'

const closedOnMondays = {
  sunday: true,
  monday: false,
  tuesday: true,
  wednesday: true,
  thursday: true,
  friday: true,
  saturday: true,
}

it.each([
  ['SG', '2027-01-01T15:59Z', '2027-01-01'],
  ['SG', '2027-01-01T16:00Z', '2027-01-02'],
  ['VN', '2027-01-01T16:00Z', '2027-01-01'],
])("in %s at %s, the first day is the restaurant's own: %s", (countryCode, now, first) => {
  const days = daysFrom(new Date(now), countryCode, closedOnMondays)
  expect(days).toHaveLength(30)
  expect(days[0]).toMatchObject({ date: first, isToday: true })
  expect(days.filter(({ isOpen }) => !isOpen).map(({ date }) => new Date(date).getUTCDay())).toEqual([1, 1, 1, 1])
})

it.each([
  ['en', '2027-01-02(Today)', '2027-01-03'],
  ['zh', '2027年01月02日(今天)', '2027年01月03日'],
  ['vn', '2027-01-02(hôm nay)', '2027-01-03'],
] as const)('a day in words (%s)', (language, today, tomorrow) => {
  expect(dayInWords({ date: '2027-01-02', isToday: true }, language)).toBe(today)
  expect(dayInWords({ date: '2027-01-03', isToday: false }, language)).toBe(tomorrow)
})
