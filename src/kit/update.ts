import { registerSW } from 'virtual:pwa-register'

/**
 * Keeps the app's code on the device, and brings new versions in. A new one waits for the app's next start, or takes
 * over at once while nothing has been touched yet, so that nobody loses what they were doing.
 */
export function startUpdates() {
  let touched = false
  for (const touch of ['pointerdown', 'keydown']) addEventListener(touch, () => { touched = true }, { once: true })
  const install = registerSW({ onNeedRefresh: () => { if (!touched) void install(true) } })
}
