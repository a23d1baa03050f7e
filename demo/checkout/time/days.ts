import type { Language, Text } from '../../server/language.ts'
import { dayOf, timeIn } from '../../world/catalogue/hours.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'

/** A day as the clocks of a country show it. */
export interface Day {
  /** "2025-03-05" */
  value: string
  /** How many days it is after today. */
  ahead: number
  /** Monday is 1, Sunday 7. */
  weekday: number
  /** Minutes after midnight that are over. */
  passed: number
}

export const MIDNIGHT = 1440

export function dayAhead(countryCode: string, now: number, ahead: number): Day {
  const time = timeIn(countryCode, now)
  const passed = ahead ? 0 : time.getHours() * 60 + time.getMinutes()
  time.setDate(time.getDate() + ahead)
  return { value: dayOf(time), ahead, weekday: time.getDay() || 7, passed }
}

const near: Text[] = [{ en: 'Today', zh: '今天' }, { en: 'Tomorrow', zh: '明天' }]

export const nameOf = ({ ahead, value }: Pick<Day, 'ahead' | 'value'>, language: Language) =>
  near[ahead]?.[language]
  ?? new Date(`${value}T12:00`).toLocaleDateString(
    language === 'zh' ? 'zh-CN' : 'en-SG', { weekday: 'short', day: 'numeric', month: 'short' },
  )

/** From and until when, in minutes after midnight. */
interface Span { from: number; to: number }

function minutesOf(time: string) {
  const [hours = 0, minutes = 0] = time.split(':').map(Number)
  return hours * 60 + minutes
}

/** A night that goes on after midnight belongs to the day before. */
function openingsOn(weekday: number, { record }: CatalogueRestaurant) {
  return record.businessTimes
    .filter(({ dayOfWeekFrom, dayOfWeekTo }) => Number(dayOfWeekFrom) <= weekday && weekday <= Number(dayOfWeekTo))
    .flatMap(({ times }) => times)
    .map(({ startTime, endTime }): Span => {
      const [from, to] = [minutesOf(startTime), minutesOf(endTime)]
      return { from, to: to > from ? to : to + MIDNIGHT }
    })
}

const overlapOf = (some: Span[], others: Span[]) =>
  some.flatMap((one) => others.map((other): Span => ({
    from: Math.max(one.from, other.from), to: Math.min(one.to, other.to),
  }))).filter(({ from, to }) => from < to)

/** When all of these restaurants are open on a day, from the night before on. */
export const openOn = ({ weekday }: Day, restaurants: CatalogueRestaurant[]) =>
  restaurants.map((restaurant) => [
    ...openingsOn(weekday - 1 || 7, restaurant).map(({ from, to }) => ({ from: from - MIDNIGHT, to: to - MIDNIGHT })),
    ...openingsOn(weekday, restaurant),
  ]).reduce(overlapOf).filter(({ to }) => to > 0)
