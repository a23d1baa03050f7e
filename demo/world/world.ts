import { createClock } from './clock.ts'
import { cardKindsByCountry } from './memberships.ts'

export type World = ReturnType<typeof createWorld>

/** Everything that the operator's services know. Starting anew puts a fresh one in its place. */
export function createWorld(now?: string | number) {
  return {
    clock: createClock(now),
    /** Whose token it is. */
    sessions: new Map<string, number>(),
    cardKinds: cardKindsByCountry(),
  }
}
