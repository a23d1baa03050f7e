export type Clock = ReturnType<typeof createClock>

/** The world's time: it can be set and moved on, and runs otherwise. */
export function createClock(start?: string | number) {
  let ahead = 0
  const now = () => Date.now() + ahead
  function set(time: string | number) {
    const wanted = new Date(time).getTime()
    if (Number.isNaN(wanted)) throw new RangeError(`Not a time: ${time}`)
    ahead = wanted - Date.now()
  }
  function moveOn(minutes: number) {
    if (!Number.isFinite(minutes)) throw new RangeError(`Not a number of minutes: ${minutes}`)
    ahead += minutes * 60_000
  }
  if (start !== undefined) set(start)
  return { now, set, moveOn }
}
