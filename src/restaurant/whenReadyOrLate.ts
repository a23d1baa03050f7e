import { whenReady } from '@/app/session'
import { pause } from '@/kit/timing'

/** A restaurant is worth showing before the session stands, where that takes long. */
export const whenReadyOrLate = () => Promise.race([whenReady(), pause(2000)])
