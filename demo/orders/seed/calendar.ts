import { dayOf, momentOf, timeIn } from '../../world/calendar.ts'
import { DAY } from '../../world/clock.ts'

/** The moment of a time in Singapore some days ago: `on(3, '18:30')`. */
export const calendarAt = (now: number) => (days: number, time: string) =>
  momentOf('SG', `${dayOf(timeIn('SG', now - days * DAY))} ${time}`)

export type Calendar = ReturnType<typeof calendarAt>
