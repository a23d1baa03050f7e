import { onScopeDispose } from 'vue'
import { usePage } from '@/kit/pages'

/**
 * Tells whether something could come now without disturbing: the page stands alone at its top, no finger is on it, and
 * nobody writes.
 */
export function useQuiet() {
  const { scroller, shown } = usePage()
  let fingers = 0
  const ended = new AbortController()
  for (const change of ['touchstart', 'touchend', 'touchcancel'] as const) {
    addEventListener(
      change,
      ({ touches }) => {
        fingers = touches.length
      },
      { passive: true, signal: ended.signal },
    )
  }
  onScopeDispose(() => ended.abort())

  const isBusy = () => document.querySelector('dialog[open], input:focus, textarea:focus')
  return () => shown.value && !scroller()?.scrollTop && !fingers && !isBusy()
}
