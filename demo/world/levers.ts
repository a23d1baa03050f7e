import { join } from 'node:path'
import type { Levers } from '../server/levers.ts'

export const levers: Levers = {
  pull: {
    clock({ clock }, { time, minutes }: { time?: string; minutes?: number }) {
      if (time !== undefined) clock.set(time)
      if (minutes !== undefined) clock.moveOn(minutes)
    },
    messages: ({ sockets }, { userId, message }: { userId: string | number; message?: string }) =>
      ({ reached: sockets.push(userId, message) }),
  },
  show: ({ clock, sockets }) => ({ now: new Date(clock.now()).toISOString(), users: sockets.users() }),
  page: join(import.meta.dirname, 'levers.html'),
}
