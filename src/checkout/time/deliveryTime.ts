import { clockAt, daysFromToday } from '@/app/time/clock'
import type { Wording } from '@/locale'

function partOfDay(hour: number) {
  if (hour < 6) return 'night'
  if (hour < 8) return 'earlyMorning'
  if (hour < 12) return 'morning'
  if (hour < 13) return 'noon'
  if (hour < 18) return 'afternoon'
  return hour < 20 ? 'evening' : 'lateEvening'
}

/** A time of day as people say it: "15:30" is "PM 3:30", or "下午 3:30", and the hour "15" is "PM 3". */
export function clockTime(time: string): Wording {
  const [hour, ...minutes] = time.split(':')
  return [`clock.${partOfDay(Number(hour))}`, { time: [Number(hour) % 12 || 12, ...minutes].join(':') }]
}

/**
 * Whether an order comes at a reserved hour or as soon as possible, in words. For today and for the first day that is
 * offered, the words count the hours until then, on the clocks of the shop's country.
 */
export function deliveryNote(
  day: { value: string; isFirst: boolean },
  hour: number,
  now: Date,
  countryCode?: string,
): { isReservation: boolean; text: Wording } {
  const days = daysFromToday(day.value, now, countryCode)
  if (days !== 0 && !day.isFirst) return { isReservation: true, text: ['deliveryNote.atItsTime'] }
  const hoursAhead = days * 24 + hour - clockAt(now, countryCode).getUTCHours()
  return hoursAhead > 2
    ? { isReservation: true, text: ['deliveryNote.inHours', { hours: hoursAhead - 1 }] }
    : { isReservation: false, text: ['deliveryNote.soon'] }
}
