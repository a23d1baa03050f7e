/*
 * Shows and sets how many tables each restaurant lays for each time; with 0, no table is free
 * anywhere.
 */
import { join } from 'node:path'
import type { Levers } from '../server/levers.ts'

export const levers: Levers = {
  pull: {
    tables({ tables }, { count }: { count: number }) {
      if (!(Number.isInteger(count) && count >= 0)) throw new Error('How many tables?')
      tables.lay(count)
    },
  },
  show: ({ tables }) => ({ tablesLaid: tables.laid }),
  page: join(import.meta.dirname, 'levers.html'),
}
