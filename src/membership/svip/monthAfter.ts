import { clockAt } from '@/app/time/clock'

/** The same day of the next month, or its last day if it is shorter: "2025-02-28". */
export function monthAfter(now: Date, countryCode: string) {
  const today = clockAt(now, countryCode)
  const next = new Date(today)
  next.setUTCMonth(today.getUTCMonth() + 1)
  if (next.getUTCDate() !== today.getUTCDate()) next.setUTCDate(0)
  return next.toISOString().slice(0, 10)
}
