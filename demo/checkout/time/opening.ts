import { timeIn } from '../../world/catalogue/hours.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'

/** From and until when, in minutes after midnight. */
export interface Span { from: number; to: number }

export const DAY = 1440

export function minutesOf(time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  return hours * 60 + minutes
}

/** When it is open on a day, what is left of the night before included. */
function openOn(day: Date, { record }: CatalogueRestaurant): Span[] {
  const spansOf = (weekday: number) => record.businessTimes
    .filter(({ dayOfWeekFrom, dayOfWeekTo }) => Number(dayOfWeekFrom) <= weekday && weekday <= Number(dayOfWeekTo))
    .flatMap(({ times }) => times)
    .map(({ startTime, endTime }): Span => {
      const [from, to] = [minutesOf(startTime), minutesOf(endTime)]
      return { from, to: to > from ? to : to + DAY }
    })
  const weekday = day.getDay() || 7
  const night = spansOf(weekday - 1 || 7).map(({ from, to }) => ({ from: from - DAY, to: to - DAY }))
  return [...night.filter(({ to }) => to > 0), ...spansOf(weekday)]
}

/** When all of them are open. */
export const allOpenOn = (day: Date, restaurants: CatalogueRestaurant[]) =>
  restaurants.map((restaurant) => openOn(day, restaurant)).reduce((some, others) => some.flatMap((one) =>
    others.map((other): Span => ({ from: Math.max(one.from, other.from), to: Math.min(one.to, other.to) }))
      .filter(({ from, to }) => from < to)))

/** The day that comes so many days after today, as the clocks of a country show it. */
export function dayAhead(countryCode: string, now: number, days: number) {
  const day = timeIn(countryCode, now)
  day.setDate(day.getDate() + days)
  return day
}
