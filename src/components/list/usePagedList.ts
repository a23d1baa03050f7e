import { shallowRef } from 'vue'
import { isSame, keep, useAsking, useBeginning, type AskOptions, type LoadState, type Outcome } from './useAsking'

export interface PagedOptions<Entry> extends AskOptions<Entry[]> {
  /** Tells by a page that none follows it. An empty page says so, unless this is given. */
  isLast?: (page: Entry[]) => boolean
}

/**
 * A list that comes page by page: the first one, as 1, at once, and more as the user reaches its end. The device keeps
 * the first one.
 */
export function usePagedList<Entry>(
  ask: (page: number) => Promise<Outcome<Entry[]>>,
  { after, isLast = ({ length }) => length === 0, kept }: PagedOptions<Entry> = {},
) {
  const entries = shallowRef<Entry[]>([])
  let next = 1

  const { state, load: loadNext } = useAsking(() => ask(next), (page) => {
    if (next > 1) entries.value = [...entries.value, ...page]
    else {
      if (!isSame(page, entries.value)) entries.value = page
      keep(page, kept)
    }
    next++
    return isLast(page) ? 'done' : 'idle'
  }, after)

  let underway: Promise<void>
  /** Whoever asks while a page is under way waits for that one. */
  const loadWhen = (now: LoadState) => () => {
    if (state.value === now) underway = loadNext()
    return underway
  }
  /** Begins anew; what is there stays until the first page has come. */
  function load() {
    next = 1
    return underway = loadNext()
  }
  useBeginning<Entry[]>((before) => { entries.value = before ?? [] }, load, kept)

  return {
    entries,
    state,
    load,
    /** For whenever the end is reached. */
    loadMore: loadWhen('idle'),
    /** Asks again for the page that failed. */
    retry: loadWhen('failed'),
  }
}
