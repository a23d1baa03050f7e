import { computed, shallowRef } from 'vue'
import { usePage } from '@/kit/pages'
import { isSame, keep, useAsking, useBeginning, type AskOptions, type Outcome } from './useAsking'

export interface LoadOptions<Data> extends AskOptions<Data> {
  /** Asks again whenever the user comes back to the page, but not when the page above has answered. */
  onReturn?: true
  /** Without it, it asks only when `load` is called. */
  immediate?: boolean
}

/**
 * What one call answers, for a screen to show. It asks at once, and again when the page is pulled down. What is there
 * stays until the newest answer comes.
 */
export function useLoaded<Data>(
  ask: () => Promise<Outcome<Data>>,
  { after, immediate = true, kept, onReturn }: LoadOptions<Data> = {},
) {
  const data = shallowRef<Data>()

  const {
    state: lastTry,
    refusal,
    load,
  } = useAsking(
    ask,
    (answer) => {
      if (!isSame(answer, data.value)) data.value = answer
      keep(answer, kept)
      return 'done'
    },
    after,
  )

  if (immediate)
    useBeginning(
      (before) => {
        data.value = before
      },
      load,
      kept,
    )
  if (onReturn)
    usePage().onShow(({ first, answered }) => {
      if (!first && !answered) void load()
    })

  return {
    data,
    /** `loading` until there is something to show, then `done`; `failed` when there is nothing. */
    state: computed(() => (data.value === undefined ? lastTry.value : 'done')),
    /** The state of the newest question alone, whatever is there from before. */
    lastTry,
    /** The services said no to the newest question, and why. */
    isRefused: computed(() => refusal.value !== undefined),
    refusal,
    load,
  }
}
