import { goHome } from '@/kit/pages/stack'
import { pause } from '@/kit/timing'
import { IN_USE, isInUse } from './inUse'

/**
 * Keeps the app's code on the device, and installs new versions. A new version waits for the next start. It takes over at
 * once if no window is in use, as nobody loses their work then.
 */
export async function keepOnDevice() {
  const { locks, serviceWorker } = navigator
  let current = serviceWorker.controller
  serviceWorker.addEventListener('controllerchange', () => {
    if (current && !isInUse()) location.reload()
    current = serviceWorker.controller
  })

  const registration = await serviceWorker.register(`${import.meta.env.BASE_URL}sw.js`)
  const takeOverIfUnused = () => {
    const { active, waiting } = registration
    if (active && waiting) void locks.request(IN_USE, { ifAvailable: true }, (free) => free && takeOver(waiting))
  }
  takeOverIfUnused()
  registration.addEventListener('updatefound', () => {
    registration.installing?.addEventListener('statechange', takeOverIfUnused)
  })
}

const takeOver = (version: ServiceWorker) => version.postMessage({ type: 'SKIP_WAITING' }, [])

/** How far an update has come. `newest`: there is no newer version. */
export type UpdateStep = 'downloading' | 'installing' | 'restarting' | 'newest' | 'failed'

const PATIENCE = 60_000

/**
 * Installs the app's next version and restarts the app. If the user leaves first, the new version waits for the next
 * start.
 */
export async function installUpdate(onStep: (step: UpdateStep) => void, left: AbortSignal) {
  onStep('downloading')
  const end = await install(onStep, left)
  onStep(end)
  if (end !== 'restarting') return
  await pause(500)
  await goHome()
  location.reload()
}

/** Restarts the app on the same page, with its next version if there is one. */
export async function restartApp() {
  await install()
  location.reload()
}

async function install(onStep: (step: UpdateStep) => void = () => undefined, left?: AbortSignal) {
  const attempt = new AbortController()
  const aborted = new Promise<never>((_, reject) => {
    attempt.signal.addEventListener('abort', reject)
  })
  for (const end of [left, AbortSignal.timeout(PATIENCE)]) end?.addEventListener('abort', () => attempt.abort())
  return Promise.race([installNext(onStep, attempt.signal), aborted]).catch(() => 'failed' as const)
}

async function installNext(onStep: (step: UpdateStep) => void, signal: AbortSignal): Promise<UpdateStep> {
  const registration = (await navigator.serviceWorker.getRegistration())!
  const isReached = await registration.update().then(
    () => true,
    () => false,
  )
  const next = registration.installing ?? registration.waiting
  if (!next) return isReached ? 'newest' : 'failed'
  signal.throwIfAborted()

  return new Promise((resolve) => {
    const update = () => {
      if (next.state === 'installed') {
        onStep('installing')
        takeOver(next)
      }
      if (next.state === 'activated') resolve('restarting')
      if (next.state === 'redundant') resolve('failed')
    }
    next.addEventListener('statechange', update, { signal })
    update()
  })
}
