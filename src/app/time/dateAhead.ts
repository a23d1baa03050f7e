import { formatTime } from './clock'

const DAY = 24 * 60 * 60_000

/** The date some days after today: "2026-03-05". */
export const dateAhead = (days: number, now: Date, countryCode: string, pattern = 'yyyy-mm-dd') =>
  formatTime(new Date(now.getTime() + days * DAY), pattern, countryCode)
