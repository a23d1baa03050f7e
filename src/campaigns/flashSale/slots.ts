import { formatTime, timeUntil } from '@/app/time/clock'
import { saleState } from '@/restaurant/flashSale/offer'
import type { SaleSlot } from './services'

const DAY = 86_400_000

/** From the beginning of today to the end of tomorrow, as the services expect it. */
export function todayAndTomorrow(now: Date, countryCode: string) {
  const day = (time: Date) => formatTime(time, 'yyyy-m-d', countryCode)
  return { startTime: `${day(now)} 00:00:00`, endTime: `${day(new Date(now.getTime() + DAY))} 23:59:59` }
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
