/*
 * Gives a component the browser's online state as a read-only ref, until the scope that asked for
 * it ends.
 */
import { onScopeDispose, readonly, ref } from 'vue'

export function useOnline() {
  const isOnline = ref(navigator.onLine)
  const listening = new AbortController()
  const update = () => {
    isOnline.value = navigator.onLine
  }
  // Both events read the state afresh, and the one signal removes both listeners.
  for (const change of ['online', 'offline']) addEventListener(change, update, { signal: listening.signal })
  onScopeDispose(() => listening.abort())
  return readonly(isOnline)
}
