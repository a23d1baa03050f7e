import type { Day } from '../calendar.ts'
import type { CatalogueRestaurant } from './restaurant.ts'

/** In minutes after midnight. */
interface Span {
  from: number
  to: number
}

export const MIDNIGHT = 1440

function minutesOf(time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  return hours * 60 + minutes
}

/** The opening hours of a weekday. They may end after midnight. */
function openingsOn(weekday: number, { record }: CatalogueRestaurant) {
  return record.businessTimes
    .filter(({ dayOfWeekFrom, dayOfWeekTo }) => Number(dayOfWeekFrom) <= weekday && weekday <= Number(dayOfWeekTo))
    .flatMap(({ times = [] }) => times)
    .map(({ startTime, endTime }): Span => {
      const [from, to] = [minutesOf(startTime), minutesOf(endTime)]
      return { from, to: to > from ? to : to + MIDNIGHT }
    })
}

const overlapOf = (some: Span[], others: Span[]) =>
  some
    .flatMap((one) =>
      others.map((other): Span => ({
        from: Math.max(one.from, other.from),
        to: Math.min(one.to, other.to),
      })),
    )
    .filter(({ from, to }) => from < to)

/** When all of these restaurants are open on a day, including the end of the night before. */
export const openOn = ({ weekday }: Day, restaurants: CatalogueRestaurant[]) =>
  restaurants
    .map((restaurant) => [
      ...openingsOn(weekday - 1 || 7, restaurant).map(({ from, to }) => ({ from: from - MIDNIGHT, to: to - MIDNIGHT })),
      ...openingsOn(weekday, restaurant),
    ])
    .reduce(overlapOf)
    .filter(({ to }) => to > 0)

/** Whether all of them are open at this minute of today. */
export const areOpen = (today: Day, restaurants: CatalogueRestaurant[]) =>
  openOn(today, restaurants).some(({ from, to }) => from <= today.passed && today.passed < to)
