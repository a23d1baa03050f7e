import { findCountry } from '../place/countries'

/** A moment as services and pages write it; a number of ten digits counts seconds. */
export type Moment = Date | number | string

const HOUR = 3_600_000

/** Whoever is in none of the countries, or doesn't say where he is, counts as being in Singapore. */
const hoursAheadIn = (countryCode: string) => findCountry(countryCode)?.hoursAhead ?? 8

/**
 * What the clocks of a country show at a moment, or those of the phone where none is given. Texts say it already. It is
 * read with `getUTC…`, for which no night has an hour too many or too few.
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

/** How long it is until then, in milliseconds. */
export const timeUntil = (moment: Moment, now: Date, countryCode?: string) =>
  clockAt(moment, countryCode).getTime() - clockAt(now, countryCode).getTime()

/** 0 for today, 1 for tomorrow, -1 for yesterday. */
export function daysFromToday(moment: Moment, now: Date, countryCode?: string) {
  const day = (one: Moment) => Math.floor(clockAt(one, countryCode).getTime() / (24 * HOUR))
  return day(moment) - day(now)
}
