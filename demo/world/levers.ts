/*
 * Changes the demo world through `pull`, which moves the clock, opens restaurants or pushes a
 * message, and reports its state through `show`. Both work on the same clock and catalogue, so
 * `show` tells what an earlier pull did.
 */
import { join } from 'node:path'
import type { Levers } from '../server/levers.ts'

export const levers: Levers = {
  pull: {
    clock({ clock }, { time, minutes }: { time?: string; minutes?: number }) {
      // The time is set first, so minutes given along with it count from the new time.
      if (time !== undefined) clock.set(time)
      if (minutes !== undefined) clock.moveOn(minutes)
    },
    restaurants({ catalogue }, { more }: { more: number }) {
      // The range is negated as a whole so that NaN or a missing number, which fail both
      // comparisons, are refused too.
      if (!(more > 0 && more <= 5000)) throw new Error('It opens 1 to 5000 more')
      catalogue.grow(more)
    },
    messages: ({ sockets }, { userId, message }: { userId: string | number; message?: string }) => ({
      reached: sockets.push(userId, message),
    }),
  },
  show: ({ catalogue, clock, sockets }) => ({
    now: new Date(clock.now()).toISOString(),
    users: sockets.users(),
    restaurantCount: catalogue.all.length,
  }),
  page: join(import.meta.dirname, 'levers.html'),
}
