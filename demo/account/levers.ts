/*
 * Lets the demo's controls sign a user out by id, and shows the codes sent and the people known.
 */
import { join } from 'node:path'
import type { Levers } from '../server/levers.ts'

export const levers: Levers = {
  pull: {
    'sign-out': ({ sessions }, { userId }: { userId: string | number }) => sessions.end(Number(userId)),
  },
  show: ({ codes, users }) => ({
    codes: codes.sent,
    people: users.all.map(({ info, isClosed }) => ({ ...info, isClosed })),
  }),
  page: join(import.meta.dirname, 'levers.html'),
}
