import { expect, it, onTestFinished, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'

/** A version of the app that the browser is installing. */
class Version extends EventTarget {
  constructor(public state: ServiceWorkerState) {
    super()
  }

  become(state: ServiceWorkerState) {
    this.state = state
    this.dispatchEvent(new Event('statechange'))
  }

  postMessage({ type }: { type: string }) {
    if (type === 'SKIP_WAITING') for (const state of ['activating', 'activated'] as const) this.become(state)
  }
}

/** The browser's registration of the app. */
interface Registration {
  installing?: Version
  waiting?: Version
  update: () => Promise<unknown>
}
const online = async () => undefined
const offline = async () => {
  throw new TypeError('Failed to fetch')
}

async function openUpdate(registration?: Registration) {
  const browser = { registration }
  const serviceWorker = { getRegistration: async () => browser.registration }
  Object.defineProperty(navigator, 'serviceWorker', { configurable: true, value: serviceWorker })
  onTestFinished(() => void Reflect.deleteProperty(navigator, 'serviceWorker'))
  const reload = vi.spyOn(location, 'reload').mockImplementation(() => undefined)
  const app = await startApp()
  const { appUpdatePage } = await import('../routes')
  void app.open(appUpdatePage, {}, { versionName: '16.9.0' })
  return { ...app, browser, reload, installed: () => JSON.parse(localStorage.getItem('hotUpdateVersion') ?? '[]') }
}

it('installs the next version, records it and restarts at home', async () => {
  localStorage.setItem('hotUpdateVersion', '["16.8.7"]')
  const next = new Version('installing')
  const { installed, reload, screen } = await openUpdate({ installing: next, update: online })
  await screen.findByText('Updating in Progress')
  next.become('installed')
  await screen.findByText('Restarting')
  expect(installed()).toEqual(['16.8.7', '16.9.0'])
  await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce())
  expect(location.hash).toBe('#/pages/index/index')
})

it('installs a version that was downloaded earlier, also without network', async () => {
  const { reload } = await openUpdate({ waiting: new Version('installed'), update: offline })
  await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce())
})

it.each<[string, Registration | undefined]>([
  ['there is no network', { update: offline }],
  ['the download breaks off', { update: online, installing: new Version('redundant') }],
  ['the browser keeps no versions', undefined],
])('says so if %s, and can try again', async (_, registration) => {
  const { browser, button, installed, press, reload, screen } = await openUpdate(registration)
  await screen.findByText('Please check your network.')
  await button('Go to home page')
  expect([installed(), reload.mock.calls]).toEqual([[], []])

  browser.registration = { update: online, waiting: new Version('installed') }
  await press('Try again')
  await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce())
})

it('gives up after a while, and ignores a version that comes later', async () => {
  const time = new AbortController()
  vi.spyOn(AbortSignal, 'timeout').mockReturnValue(time.signal)
  const next = new Version('installing')
  const { installed, screen } = await openUpdate({ installing: next, update: online })
  await screen.findByText('Updating in Progress')
  time.abort()
  await screen.findByText('Update Failed')
  next.become('installed')
  expect([next.state, installed()]).toEqual(['installed', []])
})

it.each([
  ['the announced version is not there yet', () => openUpdate({ update: online })],
  ['none was announced', () => startApp({ at: 'pages/index/update' })],
])('says that there is no newer version if %s', async (_, start) => {
  const { screen } = await start()
  await screen.findByText('You have the latest version.')
  expect(screen.queryByText('Update Failed')).toBeNull()
})
