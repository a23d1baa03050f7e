import { screen } from '@testing-library/dom'
import userEvent, { type UserEvent } from '@testing-library/user-event'
import { onTestFinished, vi } from 'vitest'
import { h, render, type App, type Component } from 'vue'
import { createDemo, type Demo } from '#demo/createDemo'
import { UploadRequest } from './uploadRequest'

/** An empty page, which sends no requests that could disturb a test. */
const blank = 'test/blank'
export const home = 'pages/index/index'
export const meTab = 'pages/my/index'

interface Start {
  /** The route of the first page. An empty page unless given. */
  at?: string
  locale?: 'en' | 'zh-CN' | 'vn'
  /** The services of an earlier start. New ones unless given. */
  demo?: Demo
}

/**
 * Starts the whole app in this process, with demo services of its own. The phone's storage has what the test or an earlier
 * start has put there.
 */
export async function startApp({ at = blank, locale = 'en', demo = createDemo() }: Start = {}) {
  await stopApp()
  localStorage.setItem('locale', locale)
  history.replaceState(null, '', `#/${at}`)
  return runApp(demo)
}

/**
 * Reloads the app, as phones do when it was in the background for a while. It can't tidy up before: what it has stored is
 * still there, and so are the history's entries for open dialogs.
 */
export async function reloadApp(demo: Demo) {
  const storages = [localStorage, sessionStorage].map((storage) => ({ storage, records: { ...storage } }))
  const steps = (['go', 'pushState', 'replaceState'] as const).map((step) => vi.spyOn(history, step).mockReturnValue())
  await stopApp()
  for (const step of steps) step.mockRestore()
  for (const { storage, records } of storages) {
    storage.clear()
    Object.assign(storage, records)
  }
  return runApp(demo)
}

async function runApp(demo: Demo) {
  onTestFinished(stopApp)
  document.body.innerHTML = '<div id="app"></div>'

  connect(demo)
  vi.resetModules()
  const pages = await import('@/kit/pages')
  pages.definePage({ path: blank, load: async () => ({ default: { render: () => h('div') } }) })
  await import('@/main')
  await vi.waitFor(() => {
    if (!document.querySelector('.page-body > *')) throw new Error('The first page is empty')
  })

  await (await import('@/locale')).allTexts()

  const user = userEvent.setup()
  return { demo, screen, user, ...handsOf(user), signIn: signInOn(demo), ...pages, show: showOn(pages) }
}

/** Shows a component alone on a page. */
const showOn =
  ({ definePage, relaunch }: typeof import('@/kit/pages')) =>
  (part: Component) => {
    const page = definePage({ path: 'test/part', load: async () => ({ default: part }) })
    void relaunch(page)
  }

/** Acts as a user who sees only the page in front, and waits for a control until it is there and can be pressed. */
function handsOf(user: UserEvent) {
  const inFront = <Found extends HTMLElement>(what: string, find: () => Found[]) =>
    vi.waitFor(() => {
      const found = find().find((element) => !element.closest('[inert]'))
      if (!found) throw new Error(`The page in front has no ${what}`)
      return found
    })
  const buttons = (name: string | RegExp) => screen.queryAllByRole<HTMLButtonElement>('button', { name })
  const field = (label: string | RegExp) =>
    inFront(`field ${label}`, () => screen.queryAllByLabelText<HTMLInputElement>(label, { selector: 'input' }))

  async function press(name: string | RegExp) {
    const pressable = () => buttons(name).filter(({ disabled }) => !disabled)
    await user.click(await inFront(`button ${name} that can be pressed`, pressable))
  }
  async function type(label: string | RegExp, text: string) {
    const typed = await field(label)
    await user.clear(typed)
    await user.type(typed, text)
  }

  return {
    button: (name: string | RegExp) => inFront(`button ${name}`, () => buttons(name)),
    field,
    press,
    type,
    /** Signs one of the demo's people in on the sign-in page, which is open. */
    async fillInSignIn(mobile: string) {
      await press('Sign in with password')
      await type('Mobile', mobile)
      await type('Password', 'noodles88')
      await press('Sign In')
    },
  }
}

/** Sets where the phone is. Without a place, it can't be located. */
export const phoneAt = (latitude?: number, longitude?: number) =>
  vi.spyOn(navigator, 'geolocation', 'get').mockReturnValue({
    getCurrentPosition: (succeed: PositionCallback, fail: () => void) =>
      latitude === undefined ? fail() : succeed({ coords: { latitude, longitude } } as GeolocationPosition),
  } as Geolocation)

/** Signs a user in with a one-time code. */
const signInOn =
  (demo: Demo) =>
  async (mobile: string, mobileCountryCode = '+65') => {
    const { requestOtp, signIn } = await import('@/app/session')
    const { waitFor } = await import('@/app/waitFor')
    await waitFor('session')
    await requestOtp({ mobileCountryCode, mobile })
    return signIn('code', { mobile, otpCode: demo.world.codes.lastTo(mobile)! })
  }

// When Vue is first used, it sets a timer for its devtools. This must happen before the app's own timers are recorded.
render(null, document.createElement('div'))

/** These run when the app ends. */
const ends: (() => void)[] = []

/** The connection on which the services say that something of the user's has changed. */
const socketOf = ({ sockets }: Demo) =>
  class extends EventTarget {
    close: () => void

    constructor(address: string) {
      super()
      const [, userId] = address.match(/uid\/(\d+)/)!
      this.close = sockets.connect(userId!, () => this.dispatchEvent(new Event('message')))
      ends.push(this.close)
      queueMicrotask(() => this.dispatchEvent(new Event('open')))
    }
  }

/** Connects the app to the demo services, and records its listeners, timers and calls, to end them with the app. */
function connect(demo: Demo) {
  for (const target of [window, document]) {
    const { addEventListener } = target
    target.addEventListener = (...listening: [string, EventListenerOrEventListenerObject]) => {
      addEventListener.apply(target, listening)
      ends.push(() => target.removeEventListener(...listening))
    }
    ends.push(() => {
      target.addEventListener = addEventListener
    })
  }

  const { setTimeout } = globalThis
  const setAndKeep = (...timer: Parameters<typeof setTimeout>) => {
    const started = setTimeout(...timer)
    ends.push(() => clearTimeout(started))
    return started
  }
  // Fake timers need no end, as their clock is removed.
  if (!('clock' in setTimeout)) vi.stubGlobal('setTimeout', setAndKeep)

  let isOpen = true
  ends.push(() => {
    isOpen = false
  })
  const unlessClosed = () => (isOpen ? undefined : new Promise(() => undefined))
  vi.stubGlobal('XMLHttpRequest', UploadRequest)
  vi.stubGlobal('WebSocket', socketOf(demo))
  vi.stubGlobal('createImageBitmap', async () => ({ width: 400, height: 300, close() {} }))
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) => demo.fetch(url, init).finally(unlessClosed))
}

/** Closes the app. Waits for code that is still loading, which would mix with that of the next start. */
async function stopApp() {
  document.querySelector<HTMLElement & { __vue_app__?: App }>('#app')?.__vue_app__?.unmount()
  // Closing dialogs go back in the browser's history.
  await vi.dynamicImportSettled()
  for (const end of ends.splice(0)) end()
  await vi.dynamicImportSettled()
}
