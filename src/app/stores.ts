import { createPinia, type StateTree, type Store } from 'pinia'
import persisted from 'pinia-plugin-persistedstate'

declare module 'pinia' {
  // eslint-disable-next-line @typescript-eslint/no-unused-vars
  export interface DefineStoreOptionsBase<S extends StateTree, Store> {
    /** The fields that outlive a sign-out. Everything else begins anew then. */
    keptAtSignOut?: (keyof S)[]
  }
}

/** What the device keeps when its user signs out: it belongs to the device. */
const KEPT_KEYS = ['locale', 'cid', 'privacyAgreed', 'hotUpdateVersion']

const open = new Map<Store, string[]>()

export function createStores() {
  open.clear()
  const stores = createPinia()
  stores.use(persisted)
  stores.use(({ store, options }) => {
    open.set(store, (options.keptAtSignOut ?? []) as string[])
  })
  return stores
}

/** Leaves nothing of the user behind, neither in the stores nor on the device. */
export function forgetUser() {
  for (const [store, kept] of open) {
    const state = store.$state as Record<string, unknown>
    const staying = Object.fromEntries(kept.map((field) => [field, state[field]]))
    store.$reset()
    store.$patch(staying)
  }
  for (const key of Object.keys(localStorage)) if (!KEPT_KEYS.includes(key)) localStorage.removeItem(key)
}
