import { daysFromToday } from '@/app/time/clock'
import type { DeliveryTimeReply } from './services'

/**
 * Where nothing comes today, the user chooses the hour: nobody expects an order at the first minute of tomorrow. `date` is the
 * day that the user chose.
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
