import { daysFromToday } from '@/app/time/clock'
import type { DeliveryTimeReply } from './services'

/**
 * If an order can't come today any more, no time is preselected, since nobody expects it at the first minute of tomorrow.
 * `date` is the day that the user has chosen.
 */
export function leaveHourOpen<Reply extends DeliveryTimeReply>(
  reply: Reply,
  { date, countryCode }: { date?: string; countryCode: string },
  now: Date,
): Reply {
  const first = reply.deliveryDateRange?.[0]
  const isLater = first !== undefined && daysFromToday(first.value, now, countryCode) > 0
  return isLater && !date && reply.deliveryTimeInfo ? { ...reply, notAutoSelectTime: true } : reply
}
