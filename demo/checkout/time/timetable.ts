import type { DeliveryTimeReply, DeliveryTimeSlot } from '@/checkout/time/services'
import type { Language, Text } from '../../server/language.ts'
import { isNewYearSeason } from '../../world/season.ts'
import type { Journey } from '../journey.ts'
import { type Day, dayAhead, MIDNIGHT, openOn } from './days.ts'

/** Times that can't be had although the restaurants are open. */
export interface Closures {
  /** Such as "101 2025-03-05 13:00". */
  full: Set<string>
  newYearDinners: boolean
}

type Times = Pick<DeliveryTimeReply, 'deliveryTimeInfo' | 'deliveryTimeRanges'>

const soonest: Text = { en: 'As soon as possible', zh: '尽快' }

/** In minutes. Times are half an hour within which a rider comes, or moments a quarter apart. */
const HALF_HOUR = 30
const QUARTER = 15

const clock = (minutes: number) =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':')

/** Whether the restaurants take orders that reach the user this way. New Year dinners are picked up. */
const areServed = ({ restaurants, isPickedUp, isNewYear }: Journey) => restaurants.every(({ record }) =>
  record.platformAllowService === 'Y' && record.canOrder === 'Y' && record.inBusiness === 'Y'
  && (isPickedUp ? record.canEnjoyInRestaurant === 1 : record.supportTakeout === 'Y' && !isNewYear))

/** The days and times at which an order can reach the user. */
export function timetable(journey: Journey, closures: Closures, now: number) {
  const { restaurants, isNewYear, isPickedUp, prepare, ride } = journey
  const { record: { countryCode }, timing: usual } = restaurants[0]!
  const timing = isNewYear ? undefined : usual
  const areMoments = isPickedUp || timing === 'hours'
  const step = areMoments ? QUARTER : HALF_HOUR

  /** When the times of a day begin, in minutes after midnight. */
  function startsOn(day: Day) {
    const starts = openOn(day, restaurants).flatMap(({ from, to }) => {
      const first = Math.max(from, day.passed) + prepare + ride
      const last = Math.min(to + ride, MIDNIGHT)
      const start = (areMoments ? Math.ceil(first / step) : Math.floor(first / step)) * step
      return first < last ? Array.from({ length: Math.ceil((last - start) / step) }, (_, i) => start + i * step) : []
    })
    const isFull = (start: number) =>
      restaurants.some(({ record }) => closures.full.has(`${record.restaurantId} ${day.value} ${clock(start)}`))
    return [...new Set(starts)].filter((start) => !isFull(start))
  }

  function slotsOn(day: Day, language: Language): DeliveryTimeSlot[] {
    const isOpen = !day.ahead && openOn(day, restaurants).some(({ from, to }) => from <= day.passed && day.passed < to)
    return startsOn(day).map((start, i) => {
      const value = isPickedUp ? clock(start) : `${clock(start)}-${clock(Math.min(start + step, MIDNIGHT - 1))}`
      return {
        value,
        desc: isOpen && !i ? `${soonest[language]} (${value})` : value,
        point: start,
        dishPickUpTime: `${day.value} ${clock(Math.max(0, start - ride))}`,
      }
    })
  }

  /** On other days than today the kitchen can plan to the minute: full hours have no list. */
  function hoursOn(day: Day) {
    const times = startsOn(day).map((start) => clock(start).split(':') as [hour: string, minutes: string])
    const hourList = [...new Set(times.map(([hour]) => hour))]
    const minutesOf = (hour: string) => times.filter(([each]) => each === hour).map(([, minutes]) => minutes)
    const limited = hourList.filter((hour) => !day.ahead || minutesOf(hour).length < 4)
    return { hourList, hourToTimeList: Object.fromEntries(limited.map((hour) => [hour, minutesOf(hour)])) }
  }

  /** The day is all there is to choose. */
  function firstOn(day: Day) {
    const [hour = '', minutes = ''] = clock(startsOn(day)[0]!).split(':')
    return { hourList: [hour], hourToTimeList: { [hour]: [minutes] } }
  }

  const isClosed = !areServed(journey)
    || (isNewYear && (closures.newYearDinners || !isNewYearSeason(countryCode, now)))
  const first = isNewYear || timing === 'nextDay' ? 1 : 0
  const days = Array.from({ length: isNewYear ? 14 : 7 }, (_, i) => dayAhead(countryCode, now, first + i))
  return {
    timing,
    days: isClosed ? [] : days.filter((day) => startsOn(day).length),
    timesOn(day: Day, language: Language): Times {
      if (timing === 'nextDay') return { deliveryTimeInfo: firstOn(day) }
      return timing === 'hours' ? { deliveryTimeInfo: hoursOn(day) } : { deliveryTimeRanges: slotsOn(day, language) }
    },
  }
}

/** Whether a time is among those of its day. */
export function hasTime({ deliveryTimeInfo, deliveryTimeRanges }: Times, time: string) {
  if (!deliveryTimeInfo) return Boolean(deliveryTimeRanges?.some(({ value }) => value === time))
  const [hour = '', minutes = ''] = time.split(':')
  const { hourList, hourToTimeList } = deliveryTimeInfo
  return hourList.includes(hour) && (hourToTimeList[hour]?.includes(minutes) ?? /^[0-5]\d$/.test(minutes))
}
