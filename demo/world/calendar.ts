import { findCountry } from '../../src/app/place/countries.ts'
import type { Text } from '../server/language.ts'
import { HOUR } from './clock.ts'

/** How far the clocks of a country are ahead of universal time. */
const aheadIn = (countryCode: string) => (findCountry(countryCode)?.hoursAhead ?? 8) * HOUR

/** A time as the clocks of a country show it. Read it with `getUTC…`, whatever the clocks of this machine show. */
export const timeIn = (countryCode: string, now: number) => new Date(now + aheadIn(countryCode))

/** A time as services write it: "2025-03-05 13:00:00". */
export const writtenTime = (countryCode: string, now: number) =>
  timeIn(countryCode, now).toISOString().slice(0, 19).replace('T', ' ')

/** A day as services write it: "2025-03-05". */
export const dayOf = (time: Date) => time.toISOString().slice(0, 10)

/** A time of day as services write it: "13:00". */
export const timeOfDay = (time: Date) => time.toISOString().slice(11, 16)

/** The moment at which the clocks of a country show a day and a time: "2025-03-05 13:00". */
export const momentOf = (countryCode: string, time: string) =>
  new Date(`${time.replace(' ', 'T')}Z`).getTime() - aheadIn(countryCode)

/** A day as the clocks of a country show it. */
export interface Day {
  /** "2025-03-05" */
  value: string
  /** How many days it is after today. */
  ahead: number
  /** Monday is 1, Sunday 7. */
  weekday: number
  /** The minutes of the day that have passed. */
  passed: number
}

export function dayAhead(countryCode: string, now: number, ahead: number): Day {
  const time = timeIn(countryCode, now)
  const passed = ahead ? 0 : time.getUTCHours() * 60 + time.getUTCMinutes()
  time.setUTCDate(time.getUTCDate() + ahead)
  return { value: dayOf(time), ahead, weekday: time.getUTCDay() || 7, passed }
}

const near: Text[] = [
  { en: 'Today', zh: '今天' },
  { en: 'Tomorrow', zh: '明天' },
]

export function nameOfDay({ ahead, value }: Pick<Day, 'ahead' | 'value'>): Text {
  const nameIn = (locale: string) =>
    new Date(`${value}T12:00`).toLocaleDateString(locale, { weekday: 'short', day: 'numeric', month: 'short' })
  return near[ahead] ?? { en: nameIn('en-SG'), zh: nameIn('zh-CN') }
}

/** The season of the Lunar New Year, from December to February. */
export const isNewYearSeason = (countryCode: string, now: number) =>
  [11, 0, 1].includes(timeIn(countryCode, now).getUTCMonth())

/** The same day some months later, or the last day of a shorter month. */
export function monthsLater(moment: number, months: number) {
  const time = new Date(moment)
  const day = time.getUTCDate()
  time.setUTCMonth(time.getUTCMonth() + months)
  if (time.getUTCDate() !== day) time.setUTCDate(0)
  return time.getTime()
}
