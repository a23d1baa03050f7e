import { computed, type Ref } from 'vue'
import type { CartItem } from '@/app/carts'

/** A tick box for all of these lines: it is ticked while each of them is. */
export const useTickOfAll = (ticked: Ref<string[]>, lines: () => CartItem[]) =>
  computed({
    get: () => lines().length > 0 && lines().every(({ lineId }) => ticked.value.includes(lineId!)),
    set(isTicked) {
      const ids = lines().map(({ lineId }) => lineId!)
      const others = ticked.value.filter((id) => !ids.includes(id))
      ticked.value = isTicked ? [...others, ...ids] : others
    },
  })
