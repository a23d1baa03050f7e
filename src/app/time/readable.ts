import { dateInWords } from '@/locale/dates'
import { usePlace } from '../place'
import { clockAt, daysFromToday, formatTime, type Moment } from './clock'
import { now } from './now'

/** Within so many days, people think in weekdays. */
const NEAR = 14

/** A day as people write it: with its weekday if it is near, else with its year. What isn't a date stays as it came. */
export function readableDay(day: Moment = '', countryCode = usePlace().countryCode) {
  const distance = Math.abs(daysFromToday(day, now(), countryCode))
  if (Number.isNaN(distance)) return String(day)
  return dateInWords(clockAt(day, countryCode), {
    day: 'numeric',
    month: 'short',
    ...(distance < NEAR ? { weekday: 'short' } : { year: 'numeric' }),
  })
}

/** A day as people write it, with the time if there is one. Nobody needs its seconds. */
export function readableTime(time: Moment = '', countryCode = usePlace().countryCode) {
  const day = readableDay(time, countryCode)
  const hasTime = typeof time !== 'string' || /\d:\d/.test(time)
  return day !== time && hasTime ? `${day} ${formatTime(time, 'hh:MM', countryCode)}` : day
}
