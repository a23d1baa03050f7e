import { toValue, type MaybeRefOrGetter } from 'vue'
import { ifSound, readStored, store } from '@/kit/device/storage'

/** Storage keys for an answer: one for all of it, or one for each of its parts. */
export type Keys<Data> = string | { [Part in keyof Data]: string }

export interface KeptAnswer<Data> {
  /** When the keys change, the screen starts again with what is stored under them. */
  as: MaybeRefOrGetter<Keys<Data> | undefined>
  /** The test that a stored answer has to pass: it may be damaged, or from another version of the app. */
  isSound: (data: Data) => unknown
}

export function readKept<Data>({ as, isSound }: KeptAnswer<Data>): Data | undefined {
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
