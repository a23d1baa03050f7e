import { inject, onBeforeUnmount, watch } from 'vue'
import { keepInWindow, readInWindow } from '@/kit/device/storage'
import { openedKey } from './opened'

/** Keeps what the user did on this page through a reload. When the page is opened again, it starts empty. */
export function keepForReload<State extends object>(state: State, isSound: (kept: State) => unknown) {
  const key = `page-${inject(openedKey)!.id}`
  Object.assign(state, readInWindow(key, isSound))
  watch(
    () => JSON.stringify(state),
    () => keepInWindow(key, state),
  )
  onBeforeUnmount(() => keepInWindow(key))
}
