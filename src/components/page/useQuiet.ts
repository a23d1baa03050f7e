import { onScopeDispose } from 'vue'
import { usePage } from '@/kit/pages'

/**
 * Answers whether something could open now without disturbing the user: the page is in front and at its top, nothing is
 * open over it, and the user neither touches the screen nor types.
 */
export function useQuiet() {
  const { scroller, shown } = usePage()
  let fingers = 0
  const listening = new AbortController()
  for (const change of ['touchstart', 'touchend', 'touchcancel'] as const) {
    addEventListener(
      change,
      ({ touches }) => {
        fingers = touches.length
      },
      { passive: true, signal: listening.signal },
    )
  }
  onScopeDispose(() => listening.abort())

  const isBusy = () => document.querySelector('dialog[open], input:focus, textarea:focus')
  return () => shown.value && !scroller()?.scrollTop && !fingers && !isBusy()
}
