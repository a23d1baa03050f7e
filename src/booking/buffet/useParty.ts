import { computed, watch } from 'vue'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { chooseTime } from '@/checkout/time/chooseTime'
import type { DeliveryDay, DeliveryTimeSlot } from '@/checkout/time/services'
import { useLoaded } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { open } from '@/kit/pages'
import { t } from '@/locale'
import { buffetMenuPage } from '../routes'
import { BUFFET, timesOfParty } from './buffetCheckout'
import { getBuffetCuisines, getBuffetTimes, type BuffetCuisine } from './services'
import { useBuffet } from './useBuffet'

/** The time of a party, and the cuisines that can be delivered then. */
export function useParty() {
  const memory = useCheckoutMemory()

  const times = useLoaded(() => getBuffetTimes(), { after: 'place', onReturn: true })
  const time = computed(() => {
    if (!times.data.value) return
    const { deliveryDate, deliveryTime } = memory.lastDeliveryDate[BUFFET] ?? {}
    return chooseTime(timesOfParty(times.data.value), { date: deliveryDate?.value, time: deliveryTime?.time })
  })
  const chosen = computed(() => {
    const { day, slot } = time.value ?? {}
    return day && slot ? `${day.value} ${slot.value}` : ''
  })

  const cuisines = useLoaded(() => getBuffetCuisines({ deliveryTime: chosen.value }), { after: 'place' })
  // The time may also be one that the user chose on another day.
  watch(chosen, cuisines.load)

  return {
    times,
    time,
    cuisines,
    changeTime(deliveryDate: DeliveryDay, slot?: DeliveryTimeSlot) {
      memory.rememberDate(BUFFET, { deliveryDate, deliveryTime: slot && { time: slot.value, desc: slot.desc } })
    },
    showMenu(cuisine: BuffetCuisine) {
      if (!chosen.value) return showToast(t('buffet.noTime'))
      useBuffet().$patch({ deliveryTime: chosen.value, cuisine })
      void open(buffetMenuPage)
    },
  }
}
