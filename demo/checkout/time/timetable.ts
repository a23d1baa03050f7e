import type { DeliveryTimeReply } from '@/checkout/time/services'
import type { Bilingual, Text } from '../../server/language.ts'
import { type Day, dayAhead, isNewYearSeason } from '../../world/calendar.ts'
import { areOpen, MIDNIGHT, openOn } from '../../world/catalogue/openings.ts'
import type { Journey } from '../journey.ts'

/** Times that aren't offered although the restaurants are open. */
export interface Closures {
  /** Such as "101 2025-03-05 13:00". */
  full: Set<string>
  newYearDinners: boolean
}

/** A day on which an order can arrive. */
interface OfferedDay extends Day {
  /** When its time slots start, in minutes after midnight. */
  starts: number[]
}

type Times = Bilingual<Pick<DeliveryTimeReply, 'deliveryTimeInfo' | 'deliveryTimeRanges'>>

const soonest = (time: string): Text => ({ en: `as soon as possible (${time})`, zh: `尽快 (${time})` })

const clock = (minutes: number) =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':')

/**
 * Riders come within half an hour, parcels from the mall within three hours. Pickups, and restaurants that offer hours with
 * minutes, have exact times, a quarter of an hour apart.
 */
const areMoments = ({ timing, way }: Journey) => way === 'pickup' || timing === 'hours'
const stepOf = (journey: Journey) => (journey.restaurants[0]!.mall ? 180 : areMoments(journey) ? 15 : 30)

/** How many days longer an order to China takes. */
const TO_CHINA = 5

function firstDay({ isNewYear, restaurants: [restaurant], timing, way }: Journey) {
  const { daysAhead = isNewYear || timing === 'nextDay' ? 1 : 0 } = restaurant!.mall ?? {}
  return daysAhead + (way === 'toChina' ? TO_CHINA : 0)
}

function startsOn(day: Day, journey: Journey, { full }: Closures) {
  const { restaurants, prepare, ride } = journey
  const step = stepOf(journey)
  const starts = openOn(day, restaurants).flatMap(({ from, to }) => {
    const first = Math.max(from, day.passed) + prepare + ride
    const last = Math.min(to + ride, MIDNIGHT)
    const start = (areMoments(journey) ? Math.ceil(first / step) : Math.floor(first / step)) * step
    return first < last ? Array.from({ length: Math.ceil((last - start) / step) }, (_, i) => start + i * step) : []
  })
  const isFull = (start: number) =>
    restaurants.some(({ record }) => full.has(`${record.restaurantId} ${day.value} ${clock(start)}`))
  return [...new Set(starts)].filter((start) => !isFull(start))
}

/** Whether all restaurants take such orders. New Year dinners can only be picked up. */
const areServed = ({ restaurants, isNewYear, way }: Journey) =>
  restaurants.every(
    ({ record }) =>
      record.platformAllowService === 'Y'
      && record.canOrder === 'Y'
      && record.inBusiness === 'Y'
      && (way === 'pickup' ? record.canEnjoyInRestaurant === 1 : record.supportTakeout === 'Y' && !isNewYear),
  )

export function offeredDays(journey: Journey, closures: Closures, now: number): OfferedDay[] {
  const { isNewYear, restaurants } = journey
  const { countryCode } = restaurants[0]!.record
  const isOver = isNewYear && (closures.newYearDinners || !isNewYearSeason(countryCode, now))
  if (isOver || !areServed(journey)) return []
  const first = firstDay(journey)
  return Array.from({ length: isNewYear ? 14 : 7 }, (_, i) => dayAhead(countryCode, now, first + i))
    .map((day) => ({ ...day, starts: startsOn(day, journey, closures) }))
    .filter(({ starts }) => starts.length)
}

/** The times of the mall have no names. */
function slotsOn(day: OfferedDay, journey: Journey) {
  const { restaurants, ride, way } = journey
  const { mall } = restaurants[0]!
  const isOpen = !day.ahead && areOpen(day, restaurants)
  return day.starts.map((start, i) => {
    const end = Math.min(start + stepOf(journey), MIDNIGHT - 1)
    const value = way === 'pickup' ? clock(start) : `${clock(start)}-${clock(end)}`
    const written = value.replace('-', '–')
    return {
      value,
      ...(!mall && { desc: isOpen && !i ? soonest(written) : written }),
      point: start,
      dishPickUpTime: `${day.value} ${clock(Math.max(0, start - ride))}`,
    }
  })
}

/** From tomorrow on every minute can be chosen, so an hour with all its quarters needs no list. */
function hoursOn({ ahead, starts }: OfferedDay) {
  const times = starts.map((start) => clock(start).split(':') as [hour: string, minutes: string])
  const hourList = [...new Set(times.map(([hour]) => hour))]
  const minutesOf = (hour: string) => times.filter(([each]) => each === hour).map(([, minutes]) => minutes)
  const limited = hourList.filter((hour) => !ahead || minutesOf(hour).length < 4)
  return { hourList, hourToTimeList: Object.fromEntries(limited.map((hour) => [hour, minutesOf(hour)])) }
}

/** The times of a day, as the restaurant offers them. Next-day restaurants have one. */
export function timesOn(day: OfferedDay, journey: Journey): Times {
  const { timing } = journey
  if (!timing || timing === 'unchosen') return { deliveryTimeRanges: slotsOn(day, journey) }
  return { deliveryTimeInfo: hoursOn(timing === 'hours' ? day : { ...day, starts: day.starts.slice(0, 1) }) }
}

/** Whether a time is offered. */
export function hasTime({ deliveryTimeInfo, deliveryTimeRanges }: Times, time: string) {
  if (!deliveryTimeInfo) return Boolean(deliveryTimeRanges?.some(({ value }) => value === time))
  const [hour = '', minutes = ''] = time.split(':')
  const { hourList = [], hourToTimeList = {} } = deliveryTimeInfo
  return hourList.includes(hour) && (hourToTimeList[hour]?.includes(minutes) ?? /^[0-5]\d$/.test(minutes))
}
