import { createPinia, type PiniaPluginContext, type StateTree, type Store } from 'pinia'
import {
  clearRecords,
  clearWindow,
  readInWindow,
  readState,
  store as storeRecord,
  type Kept,
} from '@/kit/device/storage'
import { readRecord, SIGN_IN_RECORD, WINDOW_USER } from './session/record'

declare module 'pinia' {
  // eslint-disable-next-line @typescript-eslint/no-unused-vars
  export interface DefineStoreOptionsBase<S extends StateTree, Store> {
    /** The state survives a restart. */
    kept?: Kept<S>
    /** What outlives a sign-out. Everything else begins anew then. */
    keptAtSignOut?: (state: S) => Partial<S>
  }
}

interface OpenStore {
  store: Store
  /** What the device has of it. */
  read: () => StateTree
  /** What stays when the user signs out. */
  staying: () => StateTree
}

const openStores = new Set<OpenStore>()

export function createStores() {
  openStores.clear()
  return createPinia().use(keepOpen)
}

/** Another window has written what the stores read just now. */
let isFollowing = false

function keepOpen({ store, options: { kept, keptAtSignOut, state = () => ({}) } }: PiniaPluginContext) {
  const read = () => (kept ? readState<StateTree>(state(), kept) : {})
  const staying = () => keptAtSignOut?.(store.$state) ?? {}
  openStores.add({ store, read, staying })
  if (!kept) return
  store.$patch(read())
  store.$subscribe(
    (_, now) => {
      if (!isFollowing) storeRecord(kept.key, now)
    },
    { detached: true },
  )
}

function beginAnew({ store }: OpenStore, state: StateTree) {
  store.$reset()
  store.$patch(state)
}

/** Leaves nothing of the user behind, neither in the stores nor on the device. */
export function forgetUser() {
  // First, for the stores write down what they keep.
  clearRecords(SIGN_IN_RECORD)
  clearWindow()
  for (const one of openStores) beginAnew(one, one.staying())
}

/** Takes over what the device has by now: another window has changed its user. */
export function followDevice() {
  clearWindow()
  isFollowing = true
  for (const one of openStores) beginAnew(one, one.read())
  isFollowing = false
}

/** The user may have left while this window was closed or asleep. What it kept for him is none of the next one's. */
export function forgetFormerUser() {
  const userId = readInWindow<number>(WINDOW_USER, Boolean)
  if (userId && userId !== readRecord()?.userId) clearWindow()
}
