import { countryOf } from '@/app/place/currencyOf'
import { daysFromToday } from '@/app/time/clock'
import { now } from '@/app/time/now'
import { readableDay } from '@/app/time/readable'
import { t, type MessageKey } from '@/locale'

const nearDays: Partial<Record<number, MessageKey>> = { [-1]: 'checkout.yesterday', 1: 'checkout.tomorrow' }

/**
 * When a placed order comes or came: the time, and the day unless that is today. If there is only a day, or a text that
 * isn't a date, `time` has that. The clocks are those of the country where people pay in `currency`.
 */
export function plannedDayAndTime(deliveryTime = '', currency?: string): { day?: string; time: string } {
  const [date = '', hours = ''] = deliveryTime.split(' ')
  const countryCode = countryOf(currency)
  const days = daysFromToday(date, now(), countryCode)
  if (Number.isNaN(days)) return { time: deliveryTime }
  const time = hours.replace('-', '–').replace(/^(\d+:\d+):\d+$/, '$1')
  if (time && !days) return { time }
  const name = nearDays[days]
  const day = name ? t(name) : readableDay(date, countryCode)
  return time ? { day, time } : { time: day }
}

/** Day and time in one text. */
export function plannedTime(deliveryTime?: string, currency?: string) {
  const { day, time } = plannedDayAndTime(deliveryTime, currency)
  return day ? `${day} ${time}` : time
}
