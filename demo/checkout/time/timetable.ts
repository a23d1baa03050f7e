import type { DeliveryTimeReply, DeliveryType } from '@/checkout/time/services'
import type { Language, Text } from '../../server/language.ts'
import { dayOf } from '../../world/catalogue/hours.ts'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import { isNewYearSeason } from '../../world/season.ts'
import { allOpenOn, DAY, dayAhead } from './opening.ts'

/** What an order's times depend on. */
export interface Journey {
  /** At least one, all in the same country. */
  restaurants: CatalogueRestaurant[]
  way: DeliveryType
  /** In metres. */
  distance: number
  /** Farther than one of them delivers. */
  isTooFar: boolean
  isNewYear: boolean
}

/** Times that can't be had although the restaurants are open. */
export interface Closures {
  /** Such as "101 2025-03-05 13:00". */
  full: Set<string>
  newYearDinners: boolean
}

/** Deliveries come within half an hour, what is picked up is ready to the minute. */
const steps: Record<DeliveryType, number> = { DELIVERY_TO_HOME: 30, SELF_PICKUP: 15 }

const near: Text[] = [{ en: 'Today', zh: '今天' }, { en: 'Tomorrow', zh: '明天' }]
const soonest: Text = { en: 'As soon as possible', zh: '尽快' }

export const clock = (minutes: number) =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':')

/** The days and times at which an order can be had. */
export function timetable({ restaurants, way, distance, isNewYear }: Journey, closures: Closures, now: number) {
  const { countryCode } = restaurants[0]!.record
  const timing = isNewYear ? undefined : restaurants[0]!.timing
  const step = steps[way]
  const prepare = Math.max(...restaurants.map(({ record }) => record.deliveryTime?.dishPrepareTime ?? 20))
  const ride = way === 'DELIVERY_TO_HOME' ? Math.round(5 + distance / 300) : 0

  /** Whether all of them take orders that reach the user this way. New Year dinners are only picked up. */
  const isServed = restaurants.every(({ record }) =>
    record.platformAllowService === 'Y' && record.canOrder === 'Y' && record.inBusiness === 'Y'
    && (way === 'SELF_PICKUP' ? record.canEnjoyInRestaurant === 1 : record.supportTakeout === 'Y' && !isNewYear))
  const isOver = isNewYear && (closures.newYearDinners || !isNewYearSeason(countryCode, now))

  /** When the times of a day begin, in minutes after midnight. */
  function startsOn(ahead: number) {
    const day = dayAhead(countryCode, now, ahead)
    const passed = ahead ? 0 : day.getHours() * 60 + day.getMinutes()
    const isFull = (start: number) => restaurants.some(({ record }) =>
      closures.full.has(`${record.restaurantId} ${dayOf(day)} ${clock(start)}`))
    const starts = allOpenOn(day, restaurants).flatMap(({ from, to }) => {
      const first = Math.max(from, passed) + prepare + ride
      const begin = (way === 'SELF_PICKUP' ? Math.ceil(first / step) : Math.floor(first / step)) * step
      const count = Math.ceil((Math.min(to + ride, DAY) - begin) / step)
      return Array.from({ length: Math.max(0, count) }, (_, i) => begin + i * step)
    })
    return [...new Set(starts)].filter((start) => !isFull(start))
  }

  const firstDay = isNewYear || timing === 'nextDay' ? 1 : 0
  const days = isServed && !isOver
    ? Array.from({ length: isNewYear ? 14 : 7 }, (_, i) => firstDay + i).filter((ahead) => startsOn(ahead).length)
    : []
  const valueOf = (ahead: number) => dayOf(dayAhead(countryCode, now, ahead))

  function isOpenNow() {
    const time = dayAhead(countryCode, now, 0)
    const minutes = time.getHours() * 60 + time.getMinutes()
    return allOpenOn(time, restaurants).some(({ from, to }) => from <= minutes && minutes < to)
  }

  function slotsOn(ahead: number, language: Language) {
    return startsOn(ahead).map((start, i) => {
      const value = way === 'SELF_PICKUP' ? clock(start) : `${clock(start)}-${clock(Math.min(start + step, DAY - 1))}`
      return {
        value,
        desc: !ahead && !i && isOpenNow() ? `${soonest[language]} (${value})` : value,
        point: start,
        dishPickUpTime: `${valueOf(ahead)} ${clock(Math.max(0, start - ride))}`,
      }
    })
  }

  /** Today in quarters of an hour; on other days the kitchen can plan for any minute. */
  function hoursOn(ahead: number) {
    const quarters = startsOn(ahead).flatMap((start) => (way === 'SELF_PICKUP' ? [start] : [start, start + 15]))
    const times = quarters.map(clock)
    const hourList = [...new Set(times.map((time) => time.slice(0, 2)))]
    const minutesOf = (hour: string) => times.filter((time) => time.startsWith(hour)).map((time) => time.slice(3))
    const limited = hourList.filter((hour) => !ahead || minutesOf(hour).length < 4)
    return { hourList, hourToTimeList: Object.fromEntries(limited.map((hour) => [hour, minutesOf(hour)])) }
  }

  return {
    prepare,
    ride,
    timing,
    days: days.map(valueOf),
    nameOf(day: string, language: Language) {
      const ahead = days[days.map(valueOf).indexOf(day)]!
      return near[ahead]?.[language] ?? dayAhead(countryCode, now, ahead).toLocaleDateString(
        language === 'zh' ? 'zh-CN' : 'en-SG', { weekday: 'short', day: 'numeric', month: 'short' },
      )
    },
    /** The times of an offered day, in the form that the restaurant has for them. */
    timesOn(day: string, language: Language): Pick<DeliveryTimeReply, 'deliveryTimeInfo' | 'deliveryTimeRanges'> {
      const ahead = days[days.map(valueOf).indexOf(day)]!
      if (timing === 'nextDay') {
        const [hour = '', minutes = ''] = clock(startsOn(ahead)[0]!).split(':')
        return { deliveryTimeInfo: { hourList: [hour], hourToTimeList: { [hour]: [minutes] } } }
      }
      return timing === 'hours' ? { deliveryTimeInfo: hoursOn(ahead) } : { deliveryTimeRanges: slotsOn(ahead, language) }
    },
  }
}

export type Timetable = ReturnType<typeof timetable>
type Times = ReturnType<Timetable['timesOn']>

/** Whether a time is among those of its day. */
export function hasTime({ deliveryTimeInfo, deliveryTimeRanges }: Times, time: string) {
  if (!deliveryTimeInfo) return Boolean(deliveryTimeRanges?.some(({ value }) => value === time))
  const [hour = '', minutes = ''] = time.split(':')
  const offered = deliveryTimeInfo.hourToTimeList[hour]
  return deliveryTimeInfo.hourList.includes(hour) && (offered?.includes(minutes) ?? /^[0-5]\d$/.test(minutes))
}
