import { timeUntil } from '@/app/time/clock'
import { dateAhead } from '@/app/time/dateAhead'
import { saleState } from '@/restaurant/flashSale/offer'
import type { SaleSlot } from './services'

/** From the beginning of today to the end of tomorrow, as the services expect it. */
export function todayAndTomorrow(now: Date, countryCode: string) {
  const [today, tomorrow] = [0, 1].map((days) => dateAhead(days, now, countryCode, 'yyyy-m-d'))
  return { startTime: `${today} 00:00:00`, endTime: `${tomorrow} 23:59:59` }
}

export const isShown = ({ showTime }: SaleSlot, now: Date, countryCode: string) =>
  !showTime || timeUntil(showTime, now, countryCode) <= 0

/** The slot to show first: the latest one that is on, else the next one, else the one that was shown before. */
export function firstSlot(slots: SaleSlot[], now: Date, countryCode: string, before?: number) {
  const inState = (state: string) => (slot: SaleSlot) => saleState(slot, now, countryCode) === state
  return (
    slots.findLast(inState('onSale'))
    ?? slots.find(inState('upcoming'))
    ?? slots.find(({ id }) => id === before)
    ?? slots[0]
  )
}
