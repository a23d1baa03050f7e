import { ref } from 'vue'
import { onFront } from '@/kit/device/appOnPhone'

const MINUTE = 60_000

const updates = ref(0)
const update = () => {
  updates.value++
}

/** The least and the most by which the services' clock is ahead of the phone's, in ms. */
export type Lead = readonly [least: number, most: number]

let lead: Lead | undefined
const middle = () => (lead ? (lead[0] + lead[1]) / 2 : 0)

/** Learns the services' time from the date of one of their answers. Each answer makes it more exact. */
export function learnTime(heard: Lead) {
  const before = middle()
  const [least, most] = lead ?? heard
  const both = [Math.max(least, heard[0]), Math.min(most, heard[1])] as const
  // Answers contradict each other after one of the clocks was set.
  lead = both[0] <= both[1] ? both : heard
  if (Math.abs(middle() - before) > 1000) update()
}

/** The services' time in ms, as a phone's own clock can be an hour wrong. Until they have answered, the phone's counts. */
export const exactNow = () => Date.now() + middle()

function updateEveryMinute() {
  update()
  setTimeout(updateEveryMinute, MINUTE - (exactNow() % MINUTE))
}
updateEveryMinute()
onFront(update)

/** The present time. What is computed from it updates every minute, and when the app comes to the front. */
export function now() {
  void updates.value
  return new Date(exactNow())
}
