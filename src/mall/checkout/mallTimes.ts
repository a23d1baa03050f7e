import { leaveHourOpen } from '@/checkout/time/leaveHourOpen'
import type { Way } from '@/checkout/ways'
import type { MallTimeReply } from './services'

interface Wanted {
  way: Way
  /** The day that the user chose. */
  date?: string
  countryCode: string
}

/** The days and times as they are offered for a way. */
export function mallTimes(reply: MallTimeReply, { way, ...chosen }: Wanted, now: Date): MallTimeReply {
  // Nobody chooses when a ticket comes, but its price is asked for a time.
  if (way === 'ticket') {
    const { cachedDate, cachedTime, notAutoSelectDate, notAutoSelectTime, ...times } = reply
    return times
  }
  const { deliveryDateRange4CN: inChina } = reply
  const deliveryDateRange = way === 'toChina' && inChina?.length ? inChina : reply.deliveryDateRange
  const offered = { ...reply, deliveryDateRange }
  return way === 'delivery' ? leaveHourOpen(offered, chosen, now) : offered
}
