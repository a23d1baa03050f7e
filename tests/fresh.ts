import { configure } from '@testing-library/dom'
import { afterAll, beforeEach, vi } from 'vitest'
import { patience } from './patience'

const { waitFor } = vi
configure({ asyncUtilTimeout: patience })

/** Waits as long as the tests have patience. What fails in the end names the line that waited, too. */
vi.waitFor = (check, options = patience) => {
  const { stack } = new Error()
  return waitFor(check, options).catch((error) => {
    if (error instanceof Error) error.stack += stack!.slice(stack!.indexOf('\n'))
    throw error
  })
}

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
