import { configure } from '@testing-library/dom'
import { afterAll, afterEach, beforeEach, expect, vi } from 'vitest'
import { patience } from './patience'

declare global {
  /** Sets the phone's clock to the time at which each test starts. */
  var resetClock: () => void
}

const { waitFor } = vi
configure({ asyncUtilTimeout: patience })

/** Waits as long as `patience` says. If that fails, the error names the line that called this, too. */
vi.waitFor = (check, options = patience) => {
  const { stack } = new Error()
  return waitFor(check, options).catch((error) => {
    if (error instanceof Error) error.stack += stack!.slice(stack!.indexOf('\n'))
    throw error
  })
}

/** These are faults: what Vue warns of, such as a part that can't be hidden, and texts that are missing. */
const warnings: string[] = []
afterEach(() => expect(warnings.splice(0)).toEqual([]))

/** Each test starts on an empty phone, at the same time. */
beforeEach(() => {
  vi.useRealTimers()
  resetClock()
  vi.unstubAllGlobals()
  vi.unstubAllEnvs()
  vi.restoreAllMocks()
  if (!('document' in globalThis)) return
  const { warn } = console
  vi.spyOn(console, 'warn').mockImplementation((text, ...more) => {
    if (/^(\[Vue warn\]|Text missing)/.test(text)) warnings.push(text)
    else warn(text, ...more)
  })
  localStorage.clear()
  sessionStorage.clear()
  history.replaceState(null, '', location.pathname)
  document.body.innerHTML = ''
  // Calls wait a minute for their answer. The window's own timers for that would keep each app and its demo in memory so long.
  vi.spyOn(AbortSignal, 'timeout').mockImplementation((wait) => {
    const controller = new AbortController()
    setTimeout(() => controller.abort(), wait)
    return controller.signal
  })
})

/** Test files run one after the other in one process, but each of them loads the app's code again. */
afterAll(() => {
  vi.useRealTimers()
  vi.waitFor = waitFor
  vi.resetModules()
})
