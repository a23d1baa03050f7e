import type { Sockets } from '../server/sockets.ts'
import type { Clock } from './clock.ts'

/** All data of the operator's services. Each subsystem adds its own. */
export interface World {
  clock: Clock
  /** Draws a whole number from the least to below the most. */
  random: (least: number, most: number) => number
  /** The phones that wait for messages. */
  sockets: Sockets
  /** The bank's port. Tests have none. */
  bankPort?: number
  /** Prints what a phone would show, such as one-time codes. */
  log: (line: string) => void
}
