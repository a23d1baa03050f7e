import { whenReady } from '@/app/session'
import { pause } from '@/kit/timing'

/** Waits for the session, but not for long: restaurants can be shown without it. */
export const whenReadyOrLate = () => Promise.race([whenReady(), pause(2000)])
