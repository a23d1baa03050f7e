import { vi } from 'vitest'

/** The user looks at another app and returns. */
export function returnToApp() {
  const hidden = vi.spyOn(document, 'hidden', 'get')
  for (const isAway of [true, false]) {
    hidden.mockReturnValue(isAway)
    document.dispatchEvent(new Event('visibilitychange'))
  }
}
