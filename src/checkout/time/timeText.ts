import { t } from '@/locale'
import type { TimeChoice } from './chooseTime'
import { clockTime } from './deliveryTime'
import type { DeliveryTimeSlot } from './services'

/** A time as people say it: hours are told on the clock, a list has words of its own. */
export const slotText = ({ hours }: TimeChoice, { value, desc }: DeliveryTimeSlot) =>
  (hours ? t(...clockTime(value)) : desc)

/** When an order comes, or what of it is still to be chosen. */
export function timeText(time: TimeChoice) {
  const { day, slot, hasDaysOnly } = time
  if (!day) return t('cart.select')
  return hasDaysOnly ? day.name : `${day.name} ${slot ? slotText(time, slot) : t('cart.select')}`
}
