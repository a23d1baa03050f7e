import { shallowRef, watchEffect } from 'vue'
import { usePage } from '@/kit/pages'
import { exactNow, now } from './now'

/**
 * The present time, which moves on with every second of the services' clock while the page is on the screen. It is right as
 * soon as the page is back, also after the phone has slept.
 */
export function useSeconds() {
  const { shown } = usePage()
  const present = shallowRef(now())

  watchEffect((onCleanup) => {
    if (!shown.value) return
    let timer: ReturnType<typeof setTimeout>
    const tick = (time: Date) => {
      present.value = time
      timer = setTimeout(() => tick(new Date(exactNow())), 1000 - (time.getTime() % 1000))
    }
    // A clock that is corrected meanwhile starts this again.
    tick(now())
    onCleanup(() => clearTimeout(timer))
  })
  return present
}
