import { goHome } from '@/kit/pages/stack'
import { aWhile, pause } from '@/kit/timing'

/** All windows whose user has begun something hold this lock together. */
const IN_USE = 'in use'
let isInUse = false

function noteUse() {
  if (isInUse) return
  isInUse = true
  void navigator.locks?.request(IN_USE, { mode: 'shared' }, () => new Promise(() => undefined)).catch(() => undefined)
}

/**
 * Keeps the app's code on the device, and brings new versions in. A new one waits for the app's next start, or takes
 * over at once while no window is in use, so that nobody loses what they were doing.
 */
export function startUpdates() {
  for (const use of ['pointerdown', 'click', 'keydown']) addEventListener(use, noteUse)
  // What is done inside a web page is only heard of by the focus that goes there.
  addEventListener('blur', () => {
    if (document.activeElement instanceof HTMLIFrameElement) noteUse()
  })
  void aWhile().then(async () => {
    const { registerSW } = await import('virtual:pwa-register')
    const install = registerSW({
      onNeedRefresh: () => void navigator.locks.request(IN_USE, { ifAvailable: true }, (free) => free && install()),
      onNeedReload: () => {
        if (!isInUse) location.reload()
      },
    })
  })
}

/** How far an update is. `newest`: there is none. */
export type UpdateStep = 'downloading' | 'installing' | 'restarting' | 'newest' | 'failed'

const PATIENCE = 60_000

/**
 * Brings in the app's next version and restarts the app with it. When the user has left before it is there, it waits for
 * the next start instead.
 */
export async function installUpdate(tell: (step: UpdateStep) => void, left: AbortSignal) {
  tell('downloading')
  const end = await bringIn(tell, left)
  tell(end)
  if (end !== 'restarting') return
  await pause(500)
  await goHome()
  location.reload()
}

/** Starts the app again where it stands, as its next version if there is one. */
export async function restartApp() {
  await bringIn()
  location.reload()
}

async function bringIn(tell: (step: UpdateStep) => void = () => undefined, left?: AbortSignal) {
  const attempt = new AbortController()
  const over = new Promise<never>((_, reject) => {
    attempt.signal.addEventListener('abort', reject)
  })
  for (const end of [left, AbortSignal.timeout(PATIENCE)]) end?.addEventListener('abort', () => attempt.abort())
  return Promise.race([takeNext(tell, attempt.signal), over]).catch(() => 'failed' as const)
}

async function takeNext(tell: (step: UpdateStep) => void, signal: AbortSignal): Promise<UpdateStep> {
  const registration = (await navigator.serviceWorker.getRegistration())!
  const isReached = await registration.update().then(
    () => true,
    () => false,
  )
  const next = registration.installing ?? registration.waiting
  if (!next) return isReached ? 'newest' : 'failed'
  signal.throwIfAborted()

  return new Promise((resolve) => {
    const follow = () => {
      if (next.state === 'installed') {
        tell('installing')
        next.postMessage({ type: 'SKIP_WAITING' }, [])
      }
      if (next.state === 'activated') resolve('restarting')
      if (next.state === 'redundant') resolve('failed')
    }
    next.addEventListener('statechange', follow, { signal })
    follow()
  })
}
