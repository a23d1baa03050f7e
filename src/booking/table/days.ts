import { dateAhead } from '@/app/time/dateAhead'
import type { Language } from '@/locale/language'
import type { ReservableWeekdays } from '../services'

const DAYS = 30

/** A day on which a table could be booked. */
export interface Day {
  /** 2026-03-05 */
  date: string
  /** Sunday is 0. */
  weekday: number
  isToday: boolean
  /** The restaurant takes reservations on this day of the week. */
  isOpen: boolean
}

/** In Chinese, as the services expect them in every language. */
const weekdays = [
  ['sunday', '星期日'],
  ['monday', '星期一'],
  ['tuesday', '星期二'],
  ['wednesday', '星期三'],
  ['thursday', '星期四'],
  ['friday', '星期五'],
  ['saturday', '星期六'],
] as const

export const weekdayInChinese = ({ weekday }: Pick<Day, 'weekday'>) => weekdays[weekday]![1]

/** Today and the days after it, on the restaurant's calendar. All are open, unless only some days of the week are. */
export const daysFrom = (now: Date, countryCode: string, open?: ReservableWeekdays): Day[] =>
  Array.from({ length: DAYS }, (_, ahead) => {
    const date = dateAhead(ahead, now, countryCode)
    const weekday = new Date(`${date}T00:00Z`).getUTCDay()
    return { date, weekday, isToday: !ahead, isOpen: open ? (open[weekdays[weekday]![0]] ?? false) : true }
  })

const today: Record<Language, string> = { en: '(Today)', vn: '(hôm nay)', zh: '(今天)' }

/** A day as the services and the user read it. */
export function dayInWords({ date, isToday }: Pick<Day, 'date' | 'isToday'>, language: Language) {
  const [year, month, day] = date.split('-')
  const written = language === 'zh' ? `${year}年${month}月${day}日` : date
  return isToday ? written + today[language] : written
}
