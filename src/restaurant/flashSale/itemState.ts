import { timeUntil } from '@/app/time/clock'
import type { BoughtItem } from './services'

export type ItemState = 'usable' | 'used' | 'expired'

/** What became of something that was bought in a flash sale. The app may have been open since the services said so. */
export function itemState(
  {
    status,
    dishCount,
    usedCount,
    validEndTime,
  }: Pick<BoughtItem, 'status' | 'dishCount' | 'usedCount' | 'validEndTime'>,
  now: Date,
  countryCode?: string,
): ItemState {
  if (status === 2 || usedCount >= dishCount) return 'used'
  if (status === 4 || (validEndTime && timeUntil(validEndTime, now, countryCode) < 0)) return 'expired'
  return 'usable'
}
