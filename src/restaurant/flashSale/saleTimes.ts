import { daysFromToday, timeUntil, type Moment } from '@/app/time/clock'
import type { MessageKey, Wording } from '@/locale'

const days: Record<number, MessageKey | undefined> = {
  [-1]: 'sale.yesterday',
  0: 'sale.today',
  1: 'sale.tomorrow',
  2: 'sale.dayAfter',
}

/** The word for the day of a sale, if the day is near enough to have one. */
export const saleDay = (start: Moment, now: Date, countryCode?: string) => days[daysFromToday(start, now, countryCode)]

const HOUR = 3_600_000
const DAY = 24 * HOUR

/** How long something can still be used: in days, or in hours on the last day. Nothing once it has expired. */
export function timeLeft(end: Moment, now: Date, countryCode?: string): Wording | undefined {
  const left = timeUntil(end, now, countryCode)
  if (!(left >= 0)) return
  if (left < 2 * HOUR) return ['sale.hour']
  if (left < DAY) return ['sale.hours', { count: Math.floor(left / HOUR) }]
  return left < 2 * DAY ? ['sale.day'] : ['sale.days', { count: Math.floor(left / DAY) }]
}
