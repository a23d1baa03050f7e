import { computed, shallowRef, watch } from 'vue'
import { usePlace } from '@/app/place'
import { now } from '@/app/time/now'
import { useLoaded } from '@/components/list/useLoaded'
import { getSlots, type SaleSlot } from './services'
import { firstSlot, isShown, todayAndTomorrow } from './slots'

/** The slots of today and tomorrow, and the one that the user looks at. */
export function useSlots() {
  const place = usePlace()
  const { data, state, lastTry, load } = useLoaded(() => getSlots(todayAndTomorrow(now(), place.countryCode)), {
    after: 'place',
    onReturn: true,
  })
  const slots = computed(() => (data.value ?? []).filter((slot) => isShown(slot, now(), place.countryCode)))

  // It stays while the page is open, as its offers would move away under the finger.
  const current = shallowRef<SaleSlot>()
  watch(lastTry, (is) => {
    if (is === 'done') current.value = firstSlot(slots.value, now(), place.countryCode, current.value?.id)
  })

  return { slots, current, state, load }
}
