import { onScopeDispose, shallowRef, watch } from 'vue'
import { useQuiet } from '@/components/page/useQuiet'
import { useCountdown } from '@/kit/useCountdown'
import { findPromotion, type Promotion } from './promotion'

/** The promotion for the user's area. It appears in a quiet moment, and closes after ten seconds without a touch. */
export function usePromotion(close: () => void) {
  const promotion = shallowRef<Promotion>()
  const isQuiet = useQuiet()
  const { secondsLeft, start, stop } = useCountdown()
  watch(secondsLeft, (seconds) => {
    if (!seconds) close()
  })

  let search: ReturnType<typeof findPromotion> | undefined
  async function showIfQuiet() {
    if (!isQuiet()) return
    const found = await (search ??= findPromotion())
    if (!isQuiet()) return
    clearInterval(timer)
    promotion.value = found
    if (found) start(10)
  }
  const timer = setInterval(showIfQuiet, 6000)
  onScopeDispose(() => clearInterval(timer))

  return { promotion, keepOpen: stop }
}
