import { createPinia, type StateTree, type Store } from 'pinia'
import persisted from 'pinia-plugin-persistedstate'
import { clearRecords } from '@/kit/device/storage'

declare module 'pinia' {
  // eslint-disable-next-line @typescript-eslint/no-unused-vars
  export interface DefineStoreOptionsBase<S extends StateTree, Store> {
    /** The fields that outlive a sign-out. Everything else begins anew then. */
    keptAtSignOut?: (keyof S)[]
  }
}

const openStores = new Map<Store, string[]>()

export function createStores() {
  openStores.clear()
  const stores = createPinia()
  stores.use(persisted)
  stores.use(({ store, options }) => {
    openStores.set(store, (options.keptAtSignOut ?? []) as string[])
  })
  return stores
}

/** Leaves nothing of the user behind, neither in the stores nor on the device. */
export function forgetUser() {
  // First, for the stores write down what they keep.
  clearRecords()
  for (const [store, kept] of openStores) {
    const state = store.$state as Record<string, unknown>
    const staying = Object.fromEntries(kept.map((field) => [field, state[field]]))
    store.$reset()
    store.$patch(staying)
  }
}
