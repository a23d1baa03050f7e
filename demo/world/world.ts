import { createClock } from './clock.ts'
import { createCodes } from './codes.ts'
import { cardKindsByCountry } from './memberships.ts'
import { createSessions } from './sessions.ts'
import { countrySettings } from './settings.ts'
import { createUsers } from './users.ts'

export type World = ReturnType<typeof createWorld>

/** Everything that the operator's services know. Starting anew puts a fresh one in its place. */
export function createWorld(now?: string | number) {
  const clock = createClock(now)
  return {
    clock,
    users: createUsers(),
    sessions: createSessions(),
    codes: createCodes(clock),
    countries: countrySettings(),
    /** What the app has told about its use. */
    reports: { events: [] as object[], behaviour: [] as object[] },
    cardKinds: cardKindsByCountry(),
  }
}
