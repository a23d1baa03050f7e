import { clockAt } from '../time/clock'
import { takesOrders } from './takesOrders'

/** The opening windows of a range of weekdays, both ends included. */
export interface BusinessTime {
  dayOfWeekFrom: number | string
  dayOfWeekTo: number | string
  times?: OpeningWindow[]
}

/** Times as text (09:30) and as number (930). */
interface OpeningWindow {
  startTime: string
  endTime: string
  startTimeInt: number
  endTimeInt: number
}

/** The hours are those of the restaurant's country, wherever the phone is. */
interface WithHours {
  countryCode?: string
  businessTimes?: BusinessTime[]
  inBusiness?: string
}

const midnight = 2400

const covers =
  (weekday: number) =>
  ({ dayOfWeekFrom, dayOfWeekTo }: BusinessTime) =>
    Number(dayOfWeekFrom) <= weekday && weekday <= Number(dayOfWeekTo)

/** The time of day in the form of the windows, with seconds as a fraction: 930.5 is half a minute past 9:30. */
const timeOf = (clock: Date) => clock.getUTCHours() * 100 + clock.getUTCMinutes() + clock.getUTCSeconds() / 60

/** A window that ends after midnight gets a closing hour above 24. The next morning is compared on the same clock. */
const closing = ({ startTimeInt, endTimeInt }: OpeningWindow) =>
  endTimeInt < startTimeInt ? endTimeInt + midnight : endTimeInt

/** The windows of today, of tomorrow (1) or of yesterday (-1), with Sunday as day 7. */
const windowsOn = (day: number, clock: Date, { businessTimes }: WithHours) =>
  businessTimes?.filter(covers((clock.getUTCDay() + day + 7) % 7 || 7)).flatMap(({ times = [] }) => times) ?? []

export function isOpen(restaurant: WithHours, now: Date) {
  const clock = clockAt(now, restaurant.countryCode)
  const time = timeOf(clock)
  return (
    windowsOn(0, clock, restaurant).some((each) => each.startTimeInt <= time && time <= closing(each))
    || windowsOn(-1, clock, restaurant).some((each) => time + midnight <= closing(each))
  )
}

/** Whether an order would go out at once. Unknown if the restaurant takes none now, or if its hours are unknown. */
export const deliversAtOnce = (restaurant: WithHours, now: Date) =>
  takesOrders(restaurant) && restaurant.businessTimes ? isOpen(restaurant, now) : undefined

/** When a closed restaurant opens next: today, or so many days later, on the first day that has opening hours. */
export function nextOpening(restaurant: WithHours, now: Date) {
  const clock = clockAt(now, restaurant.countryCode)
  const time = timeOf(clock)
  for (let daysAhead = 0; daysAhead <= 7; daysAhead++) {
    const [next] = windowsOn(daysAhead, clock, restaurant)
      .filter(({ startTimeInt }) => daysAhead > 0 || startTimeInt > time)
      .sort((one, other) => one.startTimeInt - other.startTimeInt)
    if (next) return { daysAhead, time: next.startTime }
  }
}
