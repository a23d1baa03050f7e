import { nextTick, onScopeDispose, shallowRef, toValue, watch } from 'vue'
import { usePlace } from '@/app/place'
import { onNewPlace } from '@/app/place/onNewPlace'
import { hurryRenewal, renewMissingSession } from '@/app/session'
import { waitFor, type Needed } from '@/app/waitFor'
import { usePage } from '@/kit/pages'
import { readKept, type KeptAnswer } from './keptAnswer'
import type { LoadState, Outcome } from './outcome'

export interface AskOptions<Data> {
  /** What to wait for before asking: the session, unless given. */
  after?: Needed
  /** The device keeps the last answer, and the screen shows it until the next one comes. */
  kept?: KeptAnswer<Data>
}

const needsPlace = (after?: Needed) => [after].flat().includes('place')

/** Whether nobody knows where the user is, though the answer depends on it. The services then find nothing. */
export const lacksPlace = (after?: Needed) => needsPlace(after) && !usePlace().countryCode

/** A question that `askAgain` repeats while it waits. The first success counts, and a failure only if all have failed. */
function repeatable<Data>(ask: () => Promise<Outcome<Data>>) {
  let askAgain: (() => void) | undefined
  return {
    ask: () =>
      new Promise<Outcome<Data>>((resolve, reject) => {
        let unanswered = 0
        askAgain = () => {
          unanswered++
          ask().then((answer) => {
            unanswered--
            if (answer.ok || !unanswered) resolve(answer)
          }, reject)
        }
        askAgain()
      }),
    askAgain: () => askAgain?.(),
  }
}

/**
 * Asks the services, and ignores answers to all questions but the newest. A question that a newer one overtakes while it
 * waits isn't asked at all. `take` gets the answer, and says which state follows from it.
 */
export function useNewestAnswer<Data>(
  ask: () => Promise<Outcome<Data>>,
  take: (answer: Data) => LoadState,
  wait = () => waitFor('session'),
) {
  const question = repeatable(ask)
  const state = shallowRef<LoadState>('idle')
  const refusal = shallowRef<string>()
  let newest = 0
  let newestTry = Promise.resolve(true)

  async function tryNow(number: number): Promise<boolean> {
    const hasFailedBefore = state.value === 'failed'
    let outcome: LoadState = 'failed'
    state.value = 'loading'
    try {
      // Several changes at the same time lead to one question.
      await nextTick()
      if (number === newest && hasFailedBefore) await renewMissingSession()
      if (number === newest) await wait()
      const answer = number === newest ? await question.ask() : undefined
      if (number !== newest) return newestTry
      refusal.value = answer?.ok === false && answer.reason === 'refused' ? (answer.message ?? '') : undefined
      if (answer?.ok && answer.data != null) outcome = take(answer.data)
      return outcome !== 'failed' || refusal.value !== undefined
    } finally {
      if (number === newest) state.value = outcome
    }
  }

  const load = () => (newestTry = tryNow(++newest))

  const loadIfFailed = () => void (state.value === 'failed' && load())
  addEventListener('online', loadIfFailed)
  onScopeDispose(() => {
    removeEventListener('online', loadIfFailed)
    newest++
    newestTry = Promise.resolve(true)
  })

  return {
    state,
    refusal,
    /** Ends with the newest question, even if that is a later one than this. Tells whether the services answered it. */
    load,
    /** Asks the newest question once more, and shows whichever answer comes first. */
    tryAgain() {
      hurryRenewal()
      question.askAgain()
    },
  }
}

/** What to wait for on behalf of the page around, even if another one is on top by then. */
export function useWait(after: Needed = 'session') {
  const { opened } = usePage()
  return () => waitFor(after, opened)
}

/**
 * Shows what the device has kept, and loads: at once, when the keys change, and when the page is pulled down. What waits for the
 * place is renewed when that changes: the phone may say late that it isn't in the guessed city.
 */
export function useAutomaticLoad<Data>(
  show: (kept?: Data) => void,
  load: () => Promise<unknown>,
  { after, kept }: AskOptions<Data>,
  renew = load,
) {
  watch(
    () => toValue(kept?.as),
    () => {
      show(kept && readKept(kept))
      void load()
    },
    { immediate: true, flush: 'sync' },
  )
  usePage().onRefresh(load)

  if (needsPlace(after)) onNewPlace(renew)
}
