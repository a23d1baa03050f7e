/** A moment as services and pages write it; a number of ten digits counts seconds. */
export type Moment = Date | number | string

export function timestamp(moment: Moment) {
  if (moment instanceof Date) return moment.getTime()
  if (typeof moment === 'number') return String(moment).length === 10 ? moment * 1000 : moment
  // With dashes, a date alone would be read as midnight in London.
  return new Date(moment.indexOf('T') > 0 ? moment : moment.replaceAll('-', '/')).getTime()
}

/** Fills in y, m, d, h, M (minutes) and s, each padded to the length of its run: 'yyyy-mm-dd hh:MM:ss'. */
export function formatTime(moment: Moment, pattern: string) {
  const date = new Date(timestamp(moment))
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

const midnight = (moment: Moment) => new Date(timestamp(moment)).setHours(0, 0, 0, 0)

/** 0 for today, 1 for tomorrow, -1 for yesterday. */
export const daysFromToday = (moment: Moment, now: Date) => Math.round((midnight(moment) - midnight(now)) / 86_400_000)
