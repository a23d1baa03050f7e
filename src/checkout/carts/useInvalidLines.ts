import { computed, shallowRef, watch } from 'vue'
import { usePlace } from '@/app/place'
import { eachHas, readStored, store } from '@/kit/device/storage'
import type { InvalidLine } from './services'

/** Lines that can't be ordered any more. They stay on the device until the user clears them, each country's by itself. */
export function useInvalidLines() {
  const place = usePlace()
  const key = computed(() => `unLists_${place.countryCode}`)
  const read = () => readStored(key.value, eachHas<InvalidLine>('dishName')) ?? []

  const lines = shallowRef<InvalidLine[]>([])
  watch(
    key,
    () => {
      lines.value = read()
    },
    { immediate: true },
  )

  return {
    lines,
    add(more: InvalidLine[]) {
      lines.value = [...read(), ...more]
      store(key.value, lines.value)
    },
    clear() {
      lines.value = []
      localStorage.removeItem(key.value)
    },
  }
}
