import { inject, onBeforeUnmount, watch } from 'vue'
import { ifSound } from '@/kit/device/storage'
import { openedKey } from './opened'

/**
 * Keeps what the user did on the page around through a reload: phones load apps anew that were behind another one for a
 * while. With the page it goes: nothing stays of who signs out, and opened once more, the page begins anew.
 */
export function keepForReload<State extends object>(state: State, isSound: (kept: State) => unknown) {
  const key = `page-${inject(openedKey)!.id}`
  Object.assign(state, ifSound<State>(() => JSON.parse(sessionStorage.getItem(key) ?? ''), isSound))

  function keep(text?: string) {
    try {
      if (text) sessionStorage.setItem(key, text)
      else sessionStorage.removeItem(key)
    } catch {
      // Where the browser blocks it, a reload forgets.
    }
  }
  watch(() => JSON.stringify(state), keep)
  onBeforeUnmount(() => keep())
}
