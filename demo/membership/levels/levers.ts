/*
 * Offers a lever that buys a user a month of SVIP which renews itself.
 */
import { join } from 'node:path'
import type { Levers } from '../../server/levers.ts'

export const levers: Levers = {
  pull: {
    'svip-subscription'({ svip, users }, { userId }: { userId: number | string }) {
      // The id may arrive as text, but the SVIP store is a map keyed by numbers, so it is
      // converted first.
      svip.buy(Number(userId), users.byId(Number(userId))?.info.countryCode ?? '', true)
    },
  },
  page: join(import.meta.dirname, 'levers.html'),
}
