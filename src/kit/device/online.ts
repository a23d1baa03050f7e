import { onScopeDispose, readonly, ref } from 'vue'

/** Whether the phone has a network. */
export function useOnline() {
  const online = ref(navigator.onLine)
  const ended = new AbortController()
  const follow = () => {
    online.value = navigator.onLine
  }
  for (const change of ['online', 'offline']) addEventListener(change, follow, { signal: ended.signal })
  onScopeDispose(() => ended.abort())
  return readonly(online)
}
