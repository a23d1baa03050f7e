/*
 * Lets a person at the controls change the advertising state of a running world and look at it.
 */
import { join } from 'node:path'
import type { Text } from '../server/language.ts'
import type { Levers } from '../server/levers.ts'
import type { NewVersion } from './advertising/advertising.ts'

export const levers: Levers = {
  pull: {
    notice({ advertising }, { en, zh = en }: Partial<Text>) {
      // One language is enough if it is en, which then stands in for zh. With zh alone, or
      // neither, the notice is taken away.
      advertising.notice = en && zh ? { en, zh } : undefined
    },
    version({ advertising }, { updateType, isForced, path }: Partial<NewVersion>) {
      if (updateType && !['store', 'hot'].includes(updateType)) throw new Error('It comes from the store or hot')
      advertising.version = updateType && { updateType, isForced: Boolean(isForced), path }
    },
  },
  show: ({ advertising: { notice, version } }) => ({ notice, version }),
  page: join(import.meta.dirname, 'levers.html'),
}
