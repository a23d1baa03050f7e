import { ref, shallowRef } from 'vue'
import { latest } from '@/app/http'

interface Source<Entry> {
  /** Gets a page, the first one as 1; nothing when that fails. */
  load: (page: number) => Promise<Entry[] | undefined>
  /** Tells by a page that none follows it. An empty page says so, unless this is given. */
  isLast?: (entries: Entry[]) => boolean
}

export type PagedState = 'idle' | 'loading' | 'done' | 'failed'

/** A list that comes page by page, as the user reaches its end. */
export function usePagedList<Entry>({ load, isLast = ({ length }) => length === 0 }: Source<Entry>) {
  const entries = shallowRef<Entry[]>([])
  const state = ref<PagedState>('idle')
  const ask = latest(async (page: number) => ({ found: await load(page) }))
  let next = 1
  let underway = Promise.resolve()

  async function loadNext() {
    state.value = 'loading'
    const answer = await ask(next)
    if (!answer) return
    const { found } = answer
    if (!found) {
      state.value = 'failed'
      return
    }
    entries.value = next === 1 ? found : [...entries.value, ...found]
    next++
    state.value = isLast(found) ? 'done' : 'idle'
  }

  /** Whoever asks while a page is under way waits for that one. */
  const loadWhen = (now: PagedState) => () => {
    if (state.value === now) underway = loadNext()
    return underway
  }

  return {
    entries,
    state,
    /** For the start, and whenever the end is reached. */
    loadMore: loadWhen('idle'),
    /** Asks again for the page that failed. */
    retry: loadWhen('failed'),
    /** Begins anew; what is there stays until the first page has come. */
    reload() {
      next = 1
      underway = loadNext()
      return underway
    },
  }
}
