import { inject, watch } from 'vue'
import { ifSound } from '@/kit/device/storage'
import { openedKey } from './opened'

/**
 * Keeps what the user did on the page around through a reload: phones load apps anew that were behind another one for a
 * while. Opened once more, the page begins anew.
 */
export function keepForReload<State extends object>(state: State, isSound: (kept: State) => unknown) {
  const key = `page-${inject(openedKey)!.id}`
  Object.assign(state, ifSound<State>(() => JSON.parse(sessionStorage.getItem(key) ?? ''), isSound))
  watch(() => JSON.stringify(state), (text) => {
    try {
      sessionStorage.setItem(key, text)
    } catch {
      // Where the browser blocks it, a reload forgets.
    }
  })
}
