import { watchEffect } from 'vue'
import { usePage } from '@/kit/pages'

/** Runs something every so many ms, while the page is on the screen and `goesOn` is true. */
export function useTicks(tick: () => void, every: number, goesOn = () => true) {
  const { shown } = usePage()
  watchEffect((onCleanup) => {
    if (!shown.value || !goesOn()) return
    const timer = setInterval(tick, every)
    onCleanup(() => clearInterval(timer))
  })
}
