import { timeUntil } from '@/app/time/clock'
import type { MallCard } from './services'

const phases = { 101: 'live', 102: 'upcoming', 103: 'over' } as const

/** The last two hours before a room opens are counted down, in seconds. */
const COUNTDOWN = 7200

interface LiveState {
  phase?: (typeof phases)[keyof typeof phases]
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
  if (Number.isNaN(toStart + toEnd)) return { phase: phases[roomStatus as keyof typeof phases] }
  if (toStart <= 0) return { phase: toEnd < 0 ? 'over' : 'live' }
  const seconds = Math.ceil(toStart / 1000)
  return { phase: 'upcoming', seconds: seconds < COUNTDOWN ? seconds : undefined }
}
