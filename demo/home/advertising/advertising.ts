import type { Text } from '../../server/language.ts'
import { malaysia, vietnam } from './abroad.ts'
import type { CountryAdvertising } from './advert.ts'
import { singapore } from './singapore.ts'

/** A version that phones update to, from their store or by themselves. */
export interface NewVersion {
  updateType: 'store' | 'hot'
  /** The app can't be used without it. */
  isForced: boolean
  /** Its address in the store. The default is the app's own address. */
  path?: string
}

export function createAdvertising() {
  const byCountry: Partial<Record<string, CountryAdvertising>> = { SG: singapore, MY: malaysia, VN: vietnam }
  return {
    byCountry,
    /** An urgent notice for everybody. */
    notice: undefined as Text | undefined,
    version: undefined as NewVersion | undefined,
    /** The day on which each user last got the red packets of the day. */
    redPacketDays: new Map<number, string>(),
  }
}
