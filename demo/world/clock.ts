/** In milliseconds. */
export const MINUTE = 60_000
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR

export type Clock = ReturnType<typeof createClock>

/** The world's clock. It runs, and can be set and moved on. */
export function createClock(start?: string | number) {
  let ahead = 0
  let plans: { time: number; run: () => void }[] = []
  let alarm: ReturnType<typeof setTimeout> | undefined
  const now = () => Date.now() + ahead

  /** Runs the plans that are due, in the order of their times, and sets the alarm for the next one. */
  function catchUp() {
    const due = plans.filter(({ time }) => time <= now()).sort((one, other) => one.time - other.time)
    plans = plans.filter((plan) => !due.includes(plan))
    for (const { run } of due) run()
    clearTimeout(alarm)
    if (!plans.length) return
    // Timers can't wait for a month.
    alarm = setTimeout(catchUp, Math.min(DAY, ...plans.map(({ time }) => time - now())))
    // The alarm doesn't keep the process alive.
    if (typeof alarm === 'object') alarm.unref()
  }

  function set(time: string | number) {
    const moment = new Date(time).getTime()
    if (Number.isNaN(moment)) throw new RangeError(`Not a time: ${time}`)
    ahead = moment - Date.now()
    catchUp()
  }
  function moveOn(minutes: number) {
    if (!Number.isFinite(minutes)) throw new RangeError(`Not a number of minutes: ${minutes}`)
    ahead += minutes * MINUTE
    catchUp()
  }
  if (start !== undefined) set(start)
  return {
    now,
    set,
    moveOn,
    /** Runs something after some milliseconds, or when the clock is moved that far. */
    later(milliseconds: number, run: () => void) {
      plans.push({ time: now() + milliseconds, run })
      catchUp()
    },
    stop() {
      plans = []
      clearTimeout(alarm)
    },
  }
}
