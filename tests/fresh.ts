import { configure } from '@testing-library/dom'
import { beforeEach, vi } from 'vitest'
import { patience } from './patience'

// Test files follow each other in one process. Each begins with the app's code as if nothing had run yet ...
vi.resetModules()
configure({ asyncUtilTimeout: patience })

// ... and each test on a phone that knows nothing.
beforeEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  const { waitFor } = vi
  vi.spyOn(vi, 'waitFor').mockImplementation((check, options = patience) => waitFor(check, options))
  vi.spyOn(globalThis, 'setTimeout')
  if (!('document' in globalThis)) return
  localStorage.clear()
  history.replaceState(null, '', location.pathname)
  document.body.innerHTML = ''
})
