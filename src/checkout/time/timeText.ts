import { t } from '@/locale'
import type { TimeChoice } from './chooseTime'
import { clockTime, deliveryNote } from './deliveryTime'
import type { DeliveryTimeSlot } from './services'

/** A time as people say it: hours are told on the clock, a list has words of its own. */
export const slotText = ({ hours }: TimeChoice, { value, desc }: DeliveryTimeSlot) =>
  hours ? t(...clockTime(value)) : desc

/** When an order comes, or that it is still to be chosen. */
export function timeText(time: TimeChoice) {
  const { days, day, slot, hasDaysOnly } = time
  if (!days.length) return t('checkout.noTimes')
  if (!day) return t('cart.select')
  if (hasDaysOnly) return day.name
  return t('checkout.at', { day: day.name, time: slot ? slotText(time, slot) : t('cart.select') })
}

/** Whether an order that comes at an hour is reserved for it. Lists say such things in their own words. */
export const timeNote = ({ days, day, slot, hours, hasDaysOnly }: TimeChoice, countryCode?: string) =>
  day && slot && hours && !hasDaysOnly
    ? deliveryNote({ value: day.value, isFirst: day === days[0] }, Number.parseInt(slot.value), new Date(), countryCode)
    : undefined
