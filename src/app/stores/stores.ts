import { createPinia, type PiniaPluginContext, type StateTree, type Store } from 'pinia'
import {
  clearRecords,
  clearWindow,
  readInWindow,
  readState,
  store as storeRecord,
  type Kept,
} from '@/kit/device/storage'
import { isSame } from '../isSame'
import { deviceUser, SIGN_IN_RECORD, WINDOW_USER } from '../session/record'
import { mergeStates } from './mergeStates'

declare module 'pinia' {
  export interface DefineStoreOptionsBase<S extends StateTree, Store> {
    /** The state survives a restart. */
    kept?: Kept<S>
    /** The part of the state that a sign-out doesn't clear. */
    keptAtSignOut?: (state: S) => Partial<S>
  }
}

interface OpenStore {
  store: Store
  /** Reads the stored state. */
  read: () => StateTree
  /** The part of the state that stays when the user signs out. */
  keptAtSignOut: () => StateTree
}

const openStores = new Set<OpenStore>()

export function createStores() {
  openStores.clear()
  return createPinia().use(connectToDevice)
}

/** The stores are reading what another window has written, and don't write it again. */
let isReading = false

function whileReading(read: () => void) {
  isReading = true
  read()
  isReading = false
}

/** Registers a new store, and connects it to its record if its state is kept. */
function connectToDevice({ store, options: { kept, keptAtSignOut, state = () => ({}) } }: PiniaPluginContext) {
  const read = () => (kept ? readState<StateTree>(state(), kept) : {})
  openStores.add({ store, read, keptAtSignOut: () => keptAtSignOut?.(store.$state) ?? {} })
  if (kept) keep(store, kept, { first: state(), read })
}

/** Reads the stored state, and writes every change at once, on top of what other windows have stored. */
function keep(store: Store, kept: Kept<StateTree>, { first, read }: { first: StateTree; read: () => StateTree }) {
  const copy = (): StateTree => JSON.parse(JSON.stringify(store.$state))
  const takeOver = (state: StateTree) =>
    whileReading(() => store.$patch((now: StateTree) => void Object.assign(now, state)))

  takeOver(read())
  /** The state as this window read or stored it last. */
  let last = copy()
  const merge = () => (kept.asOne ? copy() : mergeStates(first, read(), last, copy()))

  store.$subscribe(
    () => {
      if (!isReading) {
        const state = merge()
        if (!storeRecord(kept.key, state)) return
        if (kept.inAllWindows) takeOver(state)
      }
      last = copy()
    },
    { detached: true, flush: 'sync' },
  )

  if (!kept.inAllWindows) return
  /** What the device had no room for is only here, and stays. */
  const readOthers = () => takeOver(kept.asOne && isSame(last, copy()) ? read() : merge())
  addEventListener('storage', ({ key }) => {
    if (key === kept.key || key === null) readOthers()
  })
  // Windows that sleep may miss these events.
  document.addEventListener('visibilitychange', () => {
    if (!document.hidden) readOthers()
  })
}

function reset({ store }: OpenStore, state: StateTree) {
  store.$reset()
  store.$patch(state)
}

/** Removes everything of the user from the stores and from the device. */
export function forgetUser() {
  // The records go first, since the stores then write what they keep.
  clearRecords(SIGN_IN_RECORD)
  clearWindow()
  for (const open of openStores) reset(open, open.keptAtSignOut())
}

/** Reads all stores again, as another window has signed somebody in or out. */
export function readStoresAgain() {
  clearWindow()
  whileReading(() => {
    for (const open of openStores) reset(open, open.read())
  })
}

/** Clears what this window kept, if its user has signed out while it was closed or asleep. */
export function forgetFormerUser() {
  const userId = readInWindow<number>(WINDOW_USER, Boolean)
  if (userId && userId !== deviceUser()) clearWindow()
}
