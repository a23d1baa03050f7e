import { computed, shallowRef } from 'vue'
import { isSame } from '@/app/isSame'
import { usePage } from '@/kit/pages'
import { keep } from './keptAnswer'
import type { Outcome } from './outcome'
import { useDelayNotice } from './useDelayNotice'
import { lacksPlace, useAutomaticLoad, useNewestAnswer, useWait, type AskOptions } from './useNewestAnswer'

export interface LoadOptions<Data> extends AskOptions<Data> {
  /** Loads again whenever the user returns to the page, but not when the page above has answered. */
  onReturn?: true
  /** `false`: loads only when `load` is called. */
  immediate?: boolean
  /** The page is complete without it, such as a banner. So the page doesn't say when it takes long. */
  isExtra?: boolean
}

/**
 * The answer of a call, for a screen to show. It loads at once, and again when the page is pulled down. The screen keeps
 * the old answer until the new one comes.
 */
export function useLoaded<Data>(
  ask: () => Promise<Outcome<Data>>,
  { after, immediate = true, isExtra, kept, onReturn }: LoadOptions<Data> = {},
) {
  const data = shallowRef<Data>()

  const {
    state: lastTry,
    refusal,
    load,
    tryAgain,
  } = useNewestAnswer(
    ask,
    (answer) => {
      if (Array.isArray(answer) && !answer.length && lacksPlace(after)) return 'failed'
      // Most answers are what the screen shows already, and then nothing has to be drawn again.
      if (!isSame(answer, data.value)) data.value = answer
      keep(answer, kept)
      return 'done'
    },
    useWait(after),
  )

  if (immediate)
    useAutomaticLoad(
      (stored) => {
        data.value = stored
      },
      load,
      { after, kept },
    )
  if (onReturn)
    usePage().onShow(({ first, answered }) => {
      if (!first && !answered) void load()
    })

  const state = computed(() => (data.value === undefined ? lastTry.value : 'done'))
  if (!isExtra) useDelayNotice(() => state.value === 'loading', tryAgain)

  return {
    data,
    /** `loading` or `failed` while there is nothing to show, then always `done`. */
    state,
    /** The state of the newest question, even if the screen shows an older answer. */
    lastTry,
    /** Why the services refused the newest question: empty without a reason, and missing if they didn't. */
    refusal,
    load,
  }
}
