import type { Sockets } from '../server/sockets.ts'
import type { Clock } from './clock.ts'

/** Everything that the operator's services know. Each subsystem adds what belongs to it. */
export interface World {
  clock: Clock
  /** The phones that listen for news. */
  sockets: Sockets
  /** Where the bank is heard, beside these services; nowhere in tests. */
  bankPort?: number
  /** Tells people what a phone would: one-time codes. */
  log: (line: string) => void
}
