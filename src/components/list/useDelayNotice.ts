import { shallowRef, watch } from 'vue'
import { usePage } from '@/kit/pages'
import { PATIENCE } from '@/kit/timing'

/** When the user has waited for long, the page says so and lets them try again. The old try goes on. */
export function useDelayNotice(isWaiting: () => boolean, tryAgain: () => void) {
  const { showDelay, shown } = usePage()
  const tries = shallowRef(1)
  watch(
    // While another page is in front, for a sign-in perhaps, nobody waits for this one.
    () => shown.value && isWaiting() && tries.value,
    (isWaiting, _, onCleanup) => {
      if (!isWaiting) return
      let hide: (() => void) | undefined
      const timer = setTimeout(() => {
        hide = showDelay(() => {
          tries.value++
          tryAgain()
        })
      }, PATIENCE)
      onCleanup(() => {
        clearTimeout(timer)
        hide?.()
      })
    },
    { immediate: true },
  )
}
