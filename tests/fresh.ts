import { configure } from '@testing-library/dom'
import { afterAll, beforeEach, vi } from 'vitest'
import { patience } from './patience'

const { waitFor } = vi
vi.waitFor = (check, options = patience) => waitFor(check, options)
configure({ asyncUtilTimeout: patience })

/** Each test begins on a phone that knows nothing. */
beforeEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  if (!('document' in globalThis)) return
  localStorage.clear()
  history.replaceState(null, '', location.pathname)
  document.body.innerHTML = ''
})

/** Test files follow each other in one process, but each loads the app's code for itself. */
afterAll(() => {
  vi.useRealTimers()
  vi.waitFor = waitFor
  vi.resetModules()
})
