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
  /** The pages that the newest question is about. */
  let asked = [1]

  const { state, load: askNow } = useAsking(
    async (): Promise<Outcome<Entry[][]>> => {
      const pages = await Promise.all(asked.map((page) => ask(page)))
      return pages.every((page) => page.ok) ? { ok: true, data: pages.map(({ data }) => data) } : { ok: false }
    },
    (pages) => {
      const isAnew = asked[0] === 1
      const all = [...(isAnew ? [] : entries.value), ...pages.flat()]
      // Long lists take long to compare, and what has grown is another one.
      if (all.length !== entries.value.length || !isSame(all, entries.value)) entries.value = all
      if (isAnew) keep(pages[0]!, kept)
      return isLast(pages.at(-1)!) ? 'done' : 'idle'
    },
    after,
  )

  let underway: Promise<void>
  function askFor(pages: number[]) {
    asked = pages
    return (underway = askNow())
  }
  /** Whoever asks while a page is under way waits for that one. */
  const askWhen = (now: LoadState, pages: () => number[]) => () => (state.value === now ? askFor(pages()) : underway)

  const load = () => askFor([1])
  useBeginning<Entry[]>(
    (before) => {
      entries.value = before ?? []
    },
    load,
    kept,
  )

  return {
    entries,
    state,
    /** Begins anew; what is there stays until the first page has come. */
    load,
    /** Asks anew for all that is there, and leaves the user where he is. */
    renew: () => askFor(Array.from({ length: asked.at(-1)! }, (_, index) => index + 1)),
    /** For whenever the end is reached. */
    loadMore: askWhen('idle', () => [asked.at(-1)! + 1]),
    /** Asks again for what failed. */
    retry: askWhen('failed', () => asked),
  }
}
