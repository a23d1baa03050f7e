import { computed, ref } from 'vue'
import type { useLoaded } from '@/components/list/useLoaded'
import { pause } from '@/kit/timing'
import { whenReadyOrLate } from './whenReadyOrLate'

/**
 * Whether the parts at the top of a page have loaded, or take so long that the rest doesn't wait for them. If the rest were
 * there first, they would push it down.
 */
export function useLoadedOrLate(parts: Pick<ReturnType<typeof useLoaded>, 'lastTry'>[]) {
  const isLate = ref(false)
  void whenReadyOrLate()
    .then(() => pause(1000))
    .then(() => {
      isLate.value = true
    })
  return computed<boolean>((was) => was || isLate.value || parts.every(({ lastTry }) => lastTry.value !== 'loading'))
}
