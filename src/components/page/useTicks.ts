import { watchEffect } from 'vue'
import { usePage } from '@/kit/pages'

/** Does something again and again, as long as the page is on the screen and `goesOn` says so. */
export function useTicks(tick: () => void, every: number, goesOn = () => true) {
  const { shown } = usePage()
  watchEffect((onCleanup) => {
    if (!shown.value || !goesOn()) return
    const timer = setInterval(tick, every)
    onCleanup(() => clearInterval(timer))
  })
}
