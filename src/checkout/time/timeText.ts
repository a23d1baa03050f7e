import { now } from '@/app/time/now'
import { t } from '@/locale'
import type { TimeChoice } from './chooseTime'
import { clockTime, deliveryNote } from './deliveryTime'
import type { DeliveryTimeSlot } from './services'

/** A time in words. The times of a list bring their own. */
export const slotText = ({ hours }: TimeChoice, { value, desc }: DeliveryTimeSlot) =>
  hours ? t(...clockTime(value)) : desc

/** The selected day and time in words, or that they are still to be chosen. */
export function timeText(time: TimeChoice) {
  const { days, day, slot, hasDaysOnly } = time
  if (!days.length) return t('checkout.noTimes')
  if (!day) return t('cart.select')
  if (hasDaysOnly) return day.name
  return t('checkout.at', { day: day.name, time: slot ? slotText(time, slot) : t('cart.select') })
}

/** Whether the selected time is a reservation. The times of a list say that in their own words. */
export const timeNote = ({ days, day, slot, hours, hasDaysOnly }: TimeChoice, countryCode?: string) =>
  day && slot && hours && !hasDaysOnly
    ? deliveryNote({ value: day.value, isFirst: day === days[0] }, Number.parseInt(slot.value), now(), countryCode)
    : undefined
