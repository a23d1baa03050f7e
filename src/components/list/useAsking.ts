import { nextTick, onScopeDispose, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { whenReady } from '@/app/session'
import { ifSound, readStored, store } from '@/kit/device/storage'
import { usePage } from '@/kit/pages'

/** What a call gives: every `Reply` of the services is one. */
export type Outcome<Data> = { ok: true; data: Data } | { ok: false; reason?: string; message?: string }

/** What there is no need to ask the services for: they would refuse it. */
export const refused = { ok: false, reason: 'refused' } as const

/** `idle`: nothing is under way, and there is more to be had. */
export type LoadState = 'idle' | 'loading' | 'done' | 'failed'

/** Keys on the device: one for all that a call answers, or one for each part of it. */
export type Keys<Data> = string | { [Part in keyof Data]: string }

export interface AskOptions<Data> {
  /** What has to be over before it asks: the sign-in, unless given. */
  after?: () => Promise<unknown>
  /** The device keeps the last answer, to stand there until the next one comes. */
  kept?: KeptAnswer<Data>
}

export interface KeptAnswer<Data> {
  /** With other keys all begins anew. */
  as: MaybeRefOrGetter<Keys<Data> | undefined>
  /** Whether it can still be shown: it may be from another version of the app, or damaged. */
  isSound: (data: Data) => unknown
}

function readKept<Data>({ as, isSound }: KeptAnswer<Data>): Data | undefined {
  const keys = toValue(as)
  if (keys === undefined) return
  if (typeof keys === 'string') return readStored(keys, isSound)
  const parts = Object.entries<string>(keys).map(([part, key]) => [part, readStored(key, Boolean)])
  return ifSound(() => Object.fromEntries(parts), isSound)
}

export function keep<Data>(data: Data, kept?: KeptAnswer<Data>) {
  const keys = toValue(kept?.as)
  if (typeof keys === 'string') store(keys, data)
  else for (const part in keys) store(keys[part], data[part])
}

/** Most answers are what stands there already, and nothing has to be drawn anew. */
export const isSame = (answer: unknown, before: unknown) =>
  before !== undefined && JSON.stringify(answer) === JSON.stringify(before)

/**
 * What all ways to load have in common: of several questions only the newest one counts, and one that is overtaken before
 * its turn isn't asked at all. `take` gets the answer, and says how things stand with it.
 */
export function useAsking<Data>(
  ask: () => Promise<Outcome<Data>>,
  take: (answer: Data) => LoadState,
  after: () => Promise<unknown> = whenReady,
) {
  const state = shallowRef<LoadState>('idle')
  const refusal = shallowRef<string>()
  let newest = 0
  let underway = Promise.resolve()

  async function tryNow(mine: number): Promise<void> {
    let outcome: LoadState = 'failed'
    state.value = 'loading'
    try {
      // What changes at the same time is one question.
      await nextTick()
      if (mine === newest) await after()
      const answer = mine === newest ? await ask() : undefined
      if (mine !== newest) return underway
      refusal.value = answer?.ok === false && answer.reason === 'refused' ? (answer.message ?? '') : undefined
      if (answer?.ok && answer.data != null) outcome = take(answer.data)
    } finally {
      if (mine === newest) state.value = outcome
    }
  }

  onScopeDispose(() => {
    newest++
    underway = Promise.resolve()
  })

  return {
    state,
    refusal,
    /** Done with the newest answer, also when another question has overtaken this one. */
    load: () => (underway = tryNow(++newest)),
  }
}

/** Begins with what the device has kept, and loads at once, for other keys, and when the page is pulled down. */
export function useBeginning<Data>(begin: (kept?: Data) => void, load: () => Promise<void>, kept?: KeptAnswer<Data>) {
  watch(
    () => toValue(kept?.as),
    () => {
      begin(kept && readKept(kept))
      void load()
    },
    { immediate: true, flush: 'sync' },
  )
  usePage().onRefresh(load)
}
