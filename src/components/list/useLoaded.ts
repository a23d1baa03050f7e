import { ref, shallowRef } from 'vue'
import type { Reply } from '@/app/http'

/**
 * What one call answers, for a screen to show. It begins at once, and can be tried again when it fails. `first` is done
 * with the first try.
 */
export function useLoaded<Data>(ask: () => Promise<Reply<Data>>) {
  const data = shallowRef<Data>()
  const state = ref<'loading' | 'done' | 'failed'>('loading')

  async function load() {
    state.value = 'loading'
    const reply = await ask()
    const isThere = reply.ok && reply.data != null
    if (isThere) data.value = reply.data
    state.value = isThere ? 'done' : 'failed'
  }

  return { data, state, load, first: load() }
}
