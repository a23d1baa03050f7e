import type { Text } from '../../server/language.ts'
import { malaysia, vietnam } from './abroad.ts'
import type { CountryAdvertising } from './advert.ts'
import { singapore } from './singapore.ts'

/** One that phones are told to change to: from their store, or by installing it themselves. */
export interface NewVersion {
  updateType: 'store' | 'hot'
  /** Nobody may go on without it. */
  isForced: boolean
  /** Where the store has it; the app's own address unless given. */
  path?: string
}

export function createAdvertising() {
  const byCountry: Partial<Record<string, CountryAdvertising>> = { SG: singapore, MY: malaysia, VN: vietnam }
  return {
    byCountry,
    /** What everybody has to know now. */
    notice: undefined as Text | undefined,
    version: undefined as NewVersion | undefined,
    /** The day on which each user last got the red packets of the day. */
    redPacketDays: new Map<number, string>(),
  }
}
