/*
 * Turns opening hours written as text into the ranges that the app reads and a description in both
 * languages. The order of `weekdays` gives the days their numbers, so Monday has to stay first.
 */
import type { BusinessTime } from '@/app/shops'
import type { Text } from '../../server/language.ts'

const weekdays: Record<string, string> = {
  Mon: '周一',
  Tue: '周二',
  Wed: '周三',
  Thu: '周四',
  Fri: '周五',
  Sat: '周六',
  Sun: '周日',
}
const names = Object.keys(weekdays)

/** The ends of "Mon-Fri" or "Sat", Monday being 1. */
function rangeOf(days: string) {
  // An unknown name has the index -1 and becomes 0, which the next line refuses. "Sat" has no
  // second part, so both ends are 6.
  const [from = 0, to = from] = days.split('-').map((name) => names.indexOf(name) + 1)
  if (!from || !to) throw new RangeError(`Not weekdays: ${days}`)
  return { from, to }
}

export function weekdaysOf(days: string) {
  const { from, to } = rangeOf(days)
  return names.slice(from - 1, to).map((name): Text => ({ en: name, zh: weekdays[name]! }))
}

/**
 * The numbers are the digits of the clock, not minutes: "09:30" becomes 930.
 */
function windowOf(window: string) {
  const [startTime = '', endTime = ''] = window.split('-')
  return {
    startTime,
    endTime,
    startTimeInt: Number(startTime.replace(':', '')),
    endTimeInt: Number(endTime.replace(':', '')),
  }
}

/** Reads "Mon-Fri 11:00-15:00 17:00-22:00, Sat-Sun 10:00-22:00". A window may end after midnight. */
export function openingHours(hours: string) {
  const businessTimes = hours.split(', ').flatMap((entry): BusinessTime[] => {
    const [days = '', ...windows] = entry.split(' ')
    const { from, to } = rangeOf(days)
    const times = windows.map(windowOf)
    const entries = [{ dayOfWeekFrom: from, dayOfWeekTo: to, times }]
    // The app may also read Sunday as 0.
    return to === 7 ? [{ dayOfWeekFrom: 0, dayOfWeekTo: 0, times }, ...entries] : entries
  })
  // Hyphens between days have to go while the names are still in Latin letters. "Mon-Fri
  // 11:00-15:00" becomes "周一至周五 11:00-15:00", and the hyphen left between the times turns into a
  // dash below.
  const inChinese = hours
    .replaceAll(', ', '，')
    .replaceAll(/(\w{3})-(?=[A-Z])/g, '$1至')
    .replaceAll(/[A-Z][a-z]{2}/g, (day) => weekdays[day]!)
  const businessTimeDesc: Text = { en: hours.replaceAll('-', '–'), zh: inChinese.replaceAll('-', '–') }
  return { businessTimes, businessTimeDesc }
}
