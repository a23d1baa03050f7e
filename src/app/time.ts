/** A moment as services and pages write it; a number of ten digits counts seconds. */
export type Moment = Date | number | string

const hour = 3_600_000
const day = 24 * hour

export function toTimeStamp(moment: Moment) {
  if (moment instanceof Date) return moment.getTime()
  if (typeof moment === 'number') return String(moment).length === 10 ? moment * 1000 : moment
  // With dashes, a date alone would be read as midnight in London.
  return new Date(moment.indexOf('T') > 0 ? moment : moment.replaceAll('-', '/')).getTime()
}

/** Fills in y, m, d, h, M (minutes) and s, each padded to the length of its run: 'yyyy-mm-dd hh:MM:ss'. */
export function format(moment: Moment, pattern: string) {
  const date = new Date(toTimeStamp(moment))
  if (Number.isNaN(date.getTime())) return ''
  const parts: Record<string, number> = {
    y: date.getFullYear(),
    m: date.getMonth() + 1,
    d: date.getDate(),
    h: date.getHours(),
    M: date.getMinutes(),
    s: date.getSeconds(),
  }
  return pattern.replace(/y+|m+|d+|h+|M+|s+/g, (run) => String(parts[run.charAt(0)]).padStart(run.length, '0'))
}

/** Milliseconds since that moment, negative while it lies ahead; no moment counts as now. */
export const getTimestampDisToNow = (moment: Moment, now: Date) =>
  moment ? now.getTime() - toTimeStamp(moment) : 0

const midnight = (moment: Moment) => new Date(toTimeStamp(moment)).setHours(0, 0, 0, 0)

const daysFromToday = (moment: Moment, now: Date) => Math.round((midnight(moment) - midnight(now)) / day)

const dayWords: Record<number, { chinese: string; english: string }> = {
  [-1]: { chinese: '昨天', english: 'YDAY' },
  0: { chinese: '今天', english: 'TDAY' },
  1: { chinese: '明天', english: 'TMR' },
  2: { chinese: '后天', english: '后天' },
}

export const getDayDesc = (moment: Moment, now: Date, chinese: boolean) =>
  dayWords[daysFromToday(moment, now)]?.[chinese ? 'chinese' : 'english'] ?? ''

/** The time left in whole days, on the last day in whole hours; empty once it is over. */
export function getDaysSapnFromNow(end: Moment, now: Date, chinese: boolean) {
  const left = toTimeStamp(end) - now.getTime()
  if (!(left >= 0)) return ''
  if (left < day) return Math.floor(left / hour) + (chinese ? '小时' : ' hrs')
  return Math.floor(left / day) + (chinese ? '天' : ' days')
}

function chinesePeriod(hourOfDay: number) {
  if (hourOfDay < 6) return '凌晨'
  if (hourOfDay < 8) return '早上'
  if (hourOfDay < 12) return '上午'
  if (hourOfDay < 13) return '中午'
  if (hourOfDay < 18) return '下午'
  return hourOfDay < 20 ? '傍晚' : '晚上'
}

/** The hour as the delivery-time pickers show it: "下午 3", "PM 3". */
export function getHourType(hourText: number | string, chinese: boolean) {
  const hourOfDay = Number(hourText)
  const period = chinese ? chinesePeriod(hourOfDay) : hourOfDay < 12 ? 'AM' : 'PM'
  return `${period} ${hourOfDay % 12 || 12}`
}

/** Whether the chosen delivery hour makes the order a reservation, and the note that says so. */
export function isReserTime(dateIndex: number, date: string, hourText: number | string, now: Date) {
  const days = daysFromToday(date, now)
  if (dateIndex > 1 || (dateIndex === 1 && days !== 0)) return { isReser: true, desc: '预约订单，将在指定的时间送达' }
  const hoursAhead = days * 24 + Number(hourText) - now.getHours()
  return hoursAhead > 2
    ? { isReser: true, desc: `预约订单，将在${hoursAhead - 1}小时后送达` }
    : { isReser: false, desc: '即时订单，将尽快送达' }
}
