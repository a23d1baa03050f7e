import { findCountry } from '../place/countries'

/** A time as the services and pages write it. A number with ten digits is in seconds, any other in milliseconds. */
export type Moment = Date | number | string

const HOUR = 3_600_000

/** Singapore's clocks count for unknown countries. */
const hoursAheadIn = (countryCode: string) => findCountry(countryCode)?.hoursAhead ?? 8

/**
 * What a country's clocks show at a moment, or the phone's own without a country. A text without a time zone already is
 * what the clocks show. Read the result with `getUTC…`, which knows no summer time.
 */
export function clockAt(moment: Moment, countryCode?: string) {
  if (typeof moment === 'string' && !moment.includes('T')) {
    const [year = NaN, month = NaN, ...rest] = (moment.match(/\d+/g) ?? []).map(Number)
    return new Date(Date.UTC(year, month - 1, ...rest))
  }
  const date = new Date(typeof moment === 'number' && String(moment).length === 10 ? moment * 1000 : moment)
  const hoursAhead = countryCode === undefined ? -date.getTimezoneOffset() / 60 : hoursAheadIn(countryCode)
  return new Date(date.getTime() + hoursAhead * HOUR)
}

/** Fills in y, m, d, h, M (minutes) and s, each padded to the length of its run: 'yyyy-mm-dd hh:MM:ss'. */
export function formatTime(moment: Moment, pattern: string, countryCode?: string) {
  const clock = clockAt(moment, countryCode)
  if (Number.isNaN(clock.getTime())) return ''
  const parts: Record<string, number> = {
    y: clock.getUTCFullYear(),
    m: clock.getUTCMonth() + 1,
    d: clock.getUTCDate(),
    h: clock.getUTCHours(),
    M: clock.getUTCMinutes(),
    s: clock.getUTCSeconds(),
  }
  return pattern.replace(/y+|m+|d+|h+|M+|s+/g, (run) => String(parts[run.charAt(0)]).padStart(run.length, '0'))
}

/** The time until a moment, in milliseconds. */
export const timeUntil = (moment: Moment, now: Date, countryCode?: string) =>
  clockAt(moment, countryCode).getTime() - clockAt(now, countryCode).getTime()

/** 0 for today, 1 for tomorrow, -1 for yesterday. */
export function daysFromToday(moment: Moment, now: Date, countryCode?: string) {
  const dayOf = (time: Moment) => Math.floor(clockAt(time, countryCode).getTime() / (24 * HOUR))
  return dayOf(moment) - dayOf(now)
}
