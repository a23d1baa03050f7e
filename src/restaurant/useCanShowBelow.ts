import { computed, ref } from 'vue'
import { waitFor } from '@/app/waitFor'
import type { useLoaded } from '@/components/list/useLoaded'
import { pause } from '@/kit/timing'

/**
 * Whether the page can show what is below these parts: they have loaded, or take too long to wait for. If the rest were
 * there first, they would push it down.
 */
export function useCanShowBelow(parts: Pick<ReturnType<typeof useLoaded>, 'lastTry'>[]) {
  const isLate = ref(false)
  void waitFor('sessionIfSoon')
    .then(() => pause(1000))
    .then(() => {
      isLate.value = true
    })
  return computed<boolean>((was) => was || isLate.value || parts.every(({ lastTry }) => lastTry.value !== 'loading'))
}
