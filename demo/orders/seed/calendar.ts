import { dayOf, momentOf, timeIn } from '../../world/calendar.ts'
import { DAY } from '../../world/clock.ts'

/** Finds the moment so many days ago at which the clocks of Singapore showed a time: `on(3, '18:30')`. */
export const calendarAt = (now: number) => (days: number, time: string) =>
  momentOf('SG', `${dayOf(timeIn('SG', now - days * DAY))} ${time}`)

export type Calendar = ReturnType<typeof calendarAt>
