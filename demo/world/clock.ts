/** In milliseconds, as all moments of the world are. */
export const MINUTE = 60_000
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR

export type Clock = ReturnType<typeof createClock>

/** The world's time: it can be set and moved on, and runs otherwise. */
export function createClock(start?: string | number) {
  let ahead = 0
  let plans: { time: number; run: () => void }[] = []
  let alarm: ReturnType<typeof setTimeout> | undefined
  const now = () => Date.now() + ahead

  /** Does what is due by now, in its order, and waits for the next. */
  function catchUp() {
    const due = plans.filter(({ time }) => time <= now()).sort((one, other) => one.time - other.time)
    plans = plans.filter((plan) => !due.includes(plan))
    for (const { run } of due) run()
    clearTimeout(alarm)
    if (!plans.length) return
    alarm = setTimeout(catchUp, Math.min(...plans.map(({ time }) => time)) - now())
    // Nobody stays up for it.
    if (typeof alarm === 'object') alarm.unref()
  }

  function set(time: string | number) {
    const wanted = new Date(time).getTime()
    if (Number.isNaN(wanted)) throw new RangeError(`Not a time: ${time}`)
    ahead = wanted - Date.now()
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
    /** Does something after so many milliseconds, or when the clock is moved there. */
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
