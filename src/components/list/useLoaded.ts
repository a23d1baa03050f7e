import { computed, ref, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { whenReady } from '@/app/session'
import { usePage } from '@/kit/pages'
import { readStored, store } from '@/kit/device/storage'

export interface LoadOptions {
  /** What has to be over before it asks: the sign-in, unless given. */
  after?: () => Promise<unknown>
  /** Asks again whenever the user comes back to the page, but not when the page above has answered. */
  onReturn?: true
  /** Where the device keeps the last answer, to stand there until the next one comes. With another key all begins anew. */
  keptAs?: MaybeRefOrGetter<string>
}

/** What a call gives: every `Reply` of the services is one. */
export type Answer<Data> = { ok: true; data: Data } | { ok: false }

/**
 * What one call answers, for a screen to show. It asks at once, and again when the page is pulled down. What is there
 * stays until the newest answer comes.
 */
export function useLoaded<Data>(
  ask: () => Promise<Answer<Data>>,
  { after = whenReady, onReturn, keptAs }: LoadOptions = {},
) {
  const { onRefresh, onShow } = usePage()
  const data = shallowRef<Data>()
  const lastTry = ref<'loading' | 'done' | 'failed'>('loading')
  let newest = 0
  let underway: Promise<void>

  /** Done with the newest answer, also when another question has overtaken this one. */
  const load = () => (underway = tryNow(++newest))

  async function tryNow(mine: number): Promise<void> {
    let outcome: 'done' | 'failed' = 'failed'
    lastTry.value = 'loading'
    try {
      await after()
      if (mine !== newest) return underway
      const key = toValue(keptAs)
      const answer = await ask()
      if (mine !== newest) return underway
      if (!answer.ok || answer.data == null) return
      outcome = 'done'
      take(answer.data, key)
    } finally {
      if (mine === newest) lastTry.value = outcome
    }
  }

  function take(answer: Data, key?: string) {
    // Most answers are what stands there already, and nothing has to be drawn anew.
    const isNew = data.value === undefined || JSON.stringify(answer) !== JSON.stringify(data.value)
    if (isNew) data.value = answer
    if (key) store(key, answer)
  }

  watch(() => toValue(keptAs), (key) => {
    data.value = key === undefined ? undefined : readStored(key)
    void load()
  }, { immediate: true })
  onRefresh(load)
  if (onReturn) onShow(({ first, answered }) => { if (!first && !answered) void load() })

  return {
    data,
    /** `loading` until there is something to show, then `done`; `failed` when there is nothing. */
    state: computed(() => (data.value === undefined ? lastTry.value : 'done')),
    /** The same of the newest question alone, whatever is there from before. */
    lastTry,
    load,
  }
}
