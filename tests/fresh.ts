import { configure } from '@testing-library/dom'
import { beforeEach, vi } from 'vitest'

/** Only ends what hangs: on a busy machine even a short wait may take long. */
const PATIENCE = 60_000

// Test files follow each other in one process. Each begins with the app's code as if nothing had run yet ...
vi.resetModules()
configure({ asyncUtilTimeout: PATIENCE })

// ... and each test on a phone that knows nothing.
beforeEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  const { waitFor } = vi
  vi.spyOn(vi, 'waitFor').mockImplementation((check, patience = PATIENCE) => waitFor(check, patience))
  vi.spyOn(globalThis, 'setTimeout')
  if (!('document' in globalThis)) return
  localStorage.clear()
  history.replaceState(null, '', location.pathname)
  document.body.innerHTML = ''
})
