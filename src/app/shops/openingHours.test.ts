import { afterEach, describe, expect, test, vi } from 'vitest'
import { isOpen, nextOpening, type BusinessTime } from './openingHours'

const opening = (from: number | string, to: number | string, ...windows: [string, string][]): BusinessTime => ({
  dayOfWeekFrom: from,
  dayOfWeekTo: to,
  times: windows.map(([startTime, endTime]) => ({
    startTime,
    endTime,
    startTimeInt: Number(startTime.replace(':', '')),
    endTimeInt: Number(endTime.replace(':', '')),
  })),
})

// 6 May 2024 is a Monday.
const days = { Mon: 6, Tue: 7, Wed: 8, Thu: 9, Fri: 10, Sat: 11, Sun: 12 }
const at = (text: string) => {
  const [weekday, time] = text.split(' ') as [keyof typeof days, string]
  return new Date(`2024/05/${days[weekday]} ${time}`)
}

const lunchAndDinner = [opening('0', '7', ['11:00', '14:00'], ['17:00', '21:00'])]
const bar = [opening(5, 5, ['18:00', '02:00'])]
const mondayToSunday = [opening(1, 7, ['11:00', '21:00'])]
const laterOnMonday = [...mondayToSunday, opening(1, 1, ['19:00', '20:00'])]
const weekendApart = [
  opening(1, 5, ['17:00', '22:00']),
  opening(6, 6, ['06:30', '11:00']),
  opening(7, 7, ['12:00', '15:00']),
]

describe('open at this moment', () => {
  test.each([
    ['before it opens', lunchAndDinner, 'Mon 10:59:59', false],
    ['at opening time', lunchAndDinner, 'Mon 11:00', true],
    ['at closing time', lunchAndDinner, 'Mon 21:00:00', true],
    ['a second later', lunchAndDinner, 'Mon 21:00:01', false],
    ['on a Sunday, which is day 7', mondayToSunday, 'Sun 12:00', true],
    ['by an earlier entry for the day', laterOnMonday, 'Mon 13:00', true],
    ['in the evening of a late window', bar, 'Fri 23:00', true],
    ['after midnight', bar, 'Sat 02:00:00', true],
    ['when the late window has closed', bar, 'Sat 02:00:01', false],
    ['after midnight of another day', bar, 'Fri 01:00', false],
    ['after the midnight of a Sunday', [opening(7, 7, ['18:00', '02:00'])], 'Mon 01:00', true],
    ['without opening times', [], 'Mon 12:00', false],
  ])('%s', (_, businessTimes, moment, open) => {
    expect(isOpen({ businessTimes }, at(moment))).toBe(open)
  })
})

describe('next opening time', () => {
  const unsorted = [opening(1, 7, ['17:00', '21:00'], ['11:00', '14:00'])]
  test.each([
    ['the nearest one of today', unsorted, 'Mon 10:00', 0, '11:00'],
    ['between two windows', unsorted, 'Mon 15:00', 0, '17:00'],
    ['late in the day, the earliest one of tomorrow', unsorted, 'Mon 22:00', 1, '11:00'],
    ['on a Sunday, which is day 7', weekendApart, 'Sun 9:00', 0, '12:00'],
    ['on a Friday, whose hours differ from those of Saturday', weekendApart, 'Fri 16:00', 0, '17:00'],
    ['after some days without opening hours', bar, 'Sat 12:00', 6, '18:00'],
  ])('%s', (_, businessTimes, moment, daysAhead, time) => {
    expect(nextOpening({ businessTimes }, at(moment))).toEqual({ daysAhead, time })
  })

  test('unknown without opening times', () => {
    expect(nextOpening({ businessTimes: [] }, at('Mon 10:00'))).toBeUndefined()
  })
})

describe("wherever the phone is, the restaurant's own clocks count", () => {
  afterEach(() => void vi.unstubAllEnvs())
  const businessTimes = [opening(1, 5, ['11:00', '21:00']), opening(6, 6, ['18:00', '03:00'])]

  test.each([
    ['dinner in Singapore, morning in New York', 'SG', 'America/New_York', '2024-05-06T12:00Z', true],
    ['early morning in Singapore, lunch in New York', 'SG', 'America/New_York', '2024-05-06T21:00Z', false],
    ['Saturday after midnight in Malaysia, noon in New York', 'MYS', 'America/New_York', '2024-05-11T16:30Z', true],
    ['closing time in Vietnam', 'VN', 'Europe/Berlin', '2024-05-06T14:00Z', true],
    ['a minute later', 'VN', 'Europe/Berlin', '2024-05-06T14:01Z', false],
    ['opening time in Myanmar', 'MM', 'Europe/Berlin', '2024-05-06T04:30Z', true],
    ['half past two in Singapore, which that night lacks in Berlin', 'SG', 'Europe/Berlin', '2024-03-30T18:30Z', true],
  ])('%s', (_, countryCode, phoneIn, moment, open) => {
    vi.stubEnv('TZ', phoneIn)
    expect(isOpen({ businessTimes, countryCode }, new Date(moment))).toBe(open)
  })
})
