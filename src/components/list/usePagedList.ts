import { shallowRef } from 'vue'
import { isSame } from '@/app/isSame'
import { keep } from './keptAnswer'
import type { LoadState, Outcome } from './outcome'
import { useDelayNotice } from './useDelayNotice'
import { lacksPlace, useAutomaticLoad, useNewestAnswer, useWait, type AskOptions } from './useNewestAnswer'

export interface PagedOptions<Entry> extends AskOptions<Entry[]> {
  /** Whether a page is the last one. Unless this is given, an empty page is. */
  isLast?: (page: Entry[]) => boolean
}

/** A list that loads page by page: page 1 at once, and more when the user reaches its end. The device keeps page 1. */
export function usePagedList<Entry>(
  ask: (page: number) => Promise<Outcome<Entry[]>>,
  { after, isLast = ({ length }) => length === 0, kept }: PagedOptions<Entry> = {},
) {
  const entries = shallowRef<Entry[]>([])
  /** The pages that the newest question is about. */
  let requested = [1]

  const {
    state,
    load: askNow,
    tryAgain,
  } = useNewestAnswer(
    async (): Promise<Outcome<Entry[][]>> => {
      if (lacksPlace(after)) return { ok: false }
      const pages = await Promise.all(requested.map((page) => ask(page)))
      return pages.every((page) => page.ok) ? { ok: true, data: pages.map(({ data }) => data) } : { ok: false }
    },
    (pages) => {
      const startsAgain = requested[0] === 1
      const all = [...(startsAgain ? [] : entries.value), ...pages.flat()]
      // The lengths are compared first, as comparing long lists takes time.
      if (all.length !== entries.value.length || !isSame(all, entries.value)) entries.value = all
      if (startsAgain) keep(pages[0]!, kept)
      return isLast(pages.at(-1)!) ? 'done' : 'idle'
    },
    useWait(after),
  )

  let newestRequest: Promise<boolean>
  function request(pages: number[]) {
    requested = pages
    return (newestRequest = askNow())
  }
  /** A request that is possible only in one state. In any other state, this waits for the newest request. */
  const requestWhen = (possible: LoadState, pages: () => number[]) => () =>
    state.value === possible ? request(pages()) : newestRequest

  const load = () => request([1])
  /** Loads all pages again that are shown, so that the user stays at the same place. */
  const renew = () => request(Array.from({ length: requested.at(-1)! }, (_, index) => index + 1))
  useAutomaticLoad<Entry[]>(
    (stored) => {
      entries.value = stored ?? []
    },
    load,
    { after, kept },
    renew,
  )

  // Nobody waits while the old entries are renewed.
  useDelayNotice(() => state.value === 'loading' && !(entries.value.length && requested[0] === 1), tryAgain)

  return {
    entries,
    state,
    /** Starts again with page 1. The old entries stay until it comes. */
    load,
    renew,
    loadMore: requestWhen('idle', () => [requested.at(-1)! + 1]),
    /** Loads the pages that failed. */
    retry: requestWhen('failed', () => requested),
  }
}
