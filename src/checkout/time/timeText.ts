import { now } from '@/app/now'
import { clockAt, daysFromToday } from '@/app/time'
import { t, type MessageKey } from '@/locale'
import { dateInWords } from '@/locale/dates'
import type { TimeChoice } from './chooseTime'
import { clockTime, deliveryNote } from './deliveryTime'
import type { DeliveryTimeSlot } from './services'

/** A time as people say it: hours are told on the clock, a list has words of its own. */
export const slotText = ({ hours }: TimeChoice, { value, desc }: DeliveryTimeSlot) =>
  (hours ? t(...clockTime(value)) : desc)

/** When an order comes, or that it is still to be chosen. */
export function timeText(time: TimeChoice) {
  const { days, day, slot, hasDaysOnly } = time
  if (!days.length) return t('checkout.noTimes')
  if (!day) return t('cart.select')
  if (hasDaysOnly) return day.name
  return t('checkout.at', { day: day.name, time: slot ? slotText(time, slot) : t('cart.select') })
}

/** Whether an order that comes at an hour is reserved for it. Lists say such things in their own words. */
export const timeNote = ({ days, day, slot, hours, hasDaysOnly }: TimeChoice, countryCode?: string) =>
  (day && slot && hours && !hasDaysOnly
    ? deliveryNote({ value: day.value, isFirst: day === days[0] }, Number.parseInt(slot.value), new Date(), countryCode)
    : undefined)

const nearDays: Partial<Record<number, MessageKey>> = { [-1]: 'checkout.yesterday', 1: 'checkout.tomorrow' }

/** When an order comes that was placed, or came: the day, unless it is today, and the hours. Words stay as they are. */
export function plannedDayAndHours(deliveryTime: string, countryCode?: string) {
  const [date = '', time = ''] = deliveryTime.split(' ')
  const clock = clockAt(date)
  if (Number.isNaN(clock.getTime())) return { day: '', hours: deliveryTime }
  const hours = time.replace('-', '–').replace(/^(\d+:\d+):\d+$/, '$1')
  const days = daysFromToday(date, now(), countryCode)
  if (Number.isNaN(days)) return { day: '', hours: deliveryTime }
  const name = nearDays[days]
  if (hours && !days) return { day: '', hours }
  const day = name ? t(name) : dateInWords(clock, { weekday: 'short', day: 'numeric', month: 'short' })
  return { day, hours }
}

/** The same in one text. */
export function plannedTime(deliveryTime: string, countryCode?: string) {
  const { day, hours } = plannedDayAndHours(deliveryTime, countryCode)
  return `${day} ${hours}`.trim()
}
