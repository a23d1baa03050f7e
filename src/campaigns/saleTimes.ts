import { daysFromToday, timestamp, type Moment } from '@/app/time'
import type { MessageKey, Wording } from '@/locale'

const days: Record<number, MessageKey | undefined> = {
  [-1]: 'sale.yesterday',
  0: 'sale.today',
  1: 'sale.tomorrow',
  2: 'sale.dayAfter',
}

/** The word for the day of a sale, where it is near enough to have one. */
export const saleDay = (start: Moment, now: Date) => days[daysFromToday(start, now)]

const HOUR = 3_600_000
const DAY = 24 * HOUR

/** How long an offer can still be used, in whole days, on the last day in whole hours; nothing once it is over. */
export function timeLeft(end: Moment, now: Date): Wording | undefined {
  const left = timestamp(end) - now.getTime()
  if (!(left >= 0)) return
  return left < DAY ? ['sale.hours', { count: Math.floor(left / HOUR) }] : ['sale.days', { count: Math.floor(left / DAY) }]
}
