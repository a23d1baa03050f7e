import { timeUntil } from '@/app/time/clock'
import type { MallCard } from './services'

const states = { 101: 'live', 102: 'upcoming', 103: 'over' } as const

/** A countdown is shown in the last two hours, in seconds. */
const COUNTED = 7200

interface LiveState {
  is?: (typeof states)[keyof typeof states]
  /** Until it begins, if that is soon. */
  seconds?: number
}

/** Whether a live room is open. Its times decide, or else what the services said about it. */
export function liveStateOf(
  { liveEndTime, liveStartTime, roomStatus }: Pick<MallCard, 'liveEndTime' | 'liveStartTime' | 'roomStatus'>,
  now: Date,
  countryCode?: string,
): LiveState {
  const [toStart = NaN, toEnd = NaN] = [liveStartTime, liveEndTime].map((time) =>
    time ? timeUntil(time, now, countryCode) : NaN,
  )
  if (Number.isNaN(toStart + toEnd)) return { is: states[roomStatus as keyof typeof states] }
  if (toStart <= 0) return { is: toEnd < 0 ? 'over' : 'live' }
  const seconds = Math.ceil(toStart / 1000)
  return { is: 'upcoming', seconds: seconds < COUNTED ? seconds : undefined }
}
