import { onScopeDispose, readonly, ref } from 'vue'

/** Whether the phone has a network. */
export function useOnline() {
  const isOnline = ref(navigator.onLine)
  const listening = new AbortController()
  const update = () => {
    isOnline.value = navigator.onLine
  }
  for (const change of ['online', 'offline']) addEventListener(change, update, { signal: listening.signal })
  onScopeDispose(() => listening.abort())
  return readonly(isOnline)
}
