import { daysFromToday } from '@/app/time/clock'
import type { Way } from '@/checkout/ways'
import type { MallTimeReply } from './services'

interface Wanted {
  way: Way
  /** The day that the user chose. */
  date?: string
  countryCode: string
}

/**
 * The days and times as they are offered for a way. Where nothing comes today, the user chooses the hour: nobody expects
 * a parcel at the first minute of tomorrow.
 */
export function mallTimes(reply: MallTimeReply, { way, date, countryCode }: Wanted, now: Date): MallTimeReply {
  const { deliveryDateRange4CN: inChina, deliveryTimeInfo, notAutoSelectTime } = reply
  const deliveryDateRange = way === 'toChina' && inChina?.length ? inChina : reply.deliveryDateRange
  const [first] = deliveryDateRange ?? []
  const isLater = first !== undefined && daysFromToday(first.value, now, countryCode) > 0
  const needsHour = way === 'delivery' && !date && isLater && deliveryTimeInfo !== undefined
  return { ...reply, deliveryDateRange, notAutoSelectTime: notAutoSelectTime || needsHour }
}
