import type { BusinessTime } from '@/app/shops'

const weekdays: Record<string, string> = {
  Mon: '周一', Tue: '周二', Wed: '周三', Thu: '周四', Fri: '周五', Sat: '周六', Sun: '周日',
}
const names = Object.keys(weekdays)

/** The ends of "Mon-Fri" or "Sat", Monday being 1. */
function rangeOf(days: string) {
  const [from = 0, to = from] = days.split('-').map((name) => names.indexOf(name) + 1)
  if (!from || !to) throw new RangeError(`Not weekdays: ${days}`)
  return { from, to }
}

export function weekdaysOf(days: string) {
  const { from, to } = rangeOf(days)
  return names.slice(from - 1, to).map((name) => `${name} ${weekdays[name]}`)
}

function windowOf(window: string) {
  const [startTime = '', endTime = ''] = window.split('-')
  return {
    startTime, endTime, startTimeInt: Number(startTime.replace(':', '')), endTimeInt: Number(endTime.replace(':', '')),
  }
}

/** Reads "Mon-Fri 11:00-15:00 17:00-22:00, Sat-Sun 10:00-22:00". A window may end after midnight. */
export function openingHours(hours: string) {
  const businessTimes = hours.split(', ').flatMap((entry): BusinessTime[] => {
    const [days = '', ...windows] = entry.split(' ')
    const { from, to } = rangeOf(days)
    const times = windows.map(windowOf)
    const entries = [{ dayOfWeekFrom: from, dayOfWeekTo: to, times }]
    // Some readers count Sunday as 0.
    return to === 7 ? [{ dayOfWeekFrom: 0, dayOfWeekTo: 0, times }, ...entries] : entries
  })
  const inChinese = hours.replaceAll(', ', '，').replaceAll(/(\w{3})-(?=[A-Z])/g, '$1至')
    .replaceAll(/[A-Z][a-z]{2}/g, (day) => weekdays[day]!)
  return { businessTimes, businessTimeDesc: `${hours} ${inChinese}`.replaceAll('-', '–') }
}

/** How far the clocks of a country are ahead of universal time, in minutes. */
const ahead: Partial<Record<string, number>> = { VN: 420, KH: 420, ID: 420, MM: 390 }

/** A time as the clocks of a country show it. */
export const timeIn = (countryCode: string, now: number) =>
  new Date(now + ((ahead[countryCode] ?? 480) + new Date(now).getTimezoneOffset()) * 60_000)

/** The same as services write it, which sorts as text: "2025-03-05 13:00:00". */
export const writtenTime = (countryCode: string, now: number) => timeIn(countryCode, now).toLocaleString('sv')

/** A day as services write it: "2025-03-05". */
export const dayOf = (time: Date) => time.toLocaleDateString('sv')

/** The moment at which the clocks of a country show a day and a time: "2025-03-05 13:00". */
export const momentOf = (countryCode: string, time: string) =>
  new Date(`${time.replace(' ', 'T')}Z`).getTime() - (ahead[countryCode] ?? 480) * 60_000
