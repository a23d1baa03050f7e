import { chromium, type Page } from 'playwright-core'
import { expect, inject, test } from 'vitest'
import { keepHomeClear, pullLever } from '../../scripts/demoServer.ts'
import { patience } from '../patience.ts'
import { type Hands, handsOn as handsOnAt, takePhone } from './onPhone.ts'

export interface Walk extends Hands {
  page: Page
  /** The address of the app and its demo services. No other flow uses them at the same time. */
  origin: string
}

interface Options {
  /** Installs the app's service worker. That loads all files of the app, so only flows that need it do this. */
  installs?: true
  /** The phone has a notch at the top, and a strip at the foot to swipe the app away. */
  hasNotch?: true
}

export const browser = await chromium.connect(inject('browser'))
/** Each process has a demo server of its own, and runs its flows one after the other. */
export const origin = inject('origins')[Number(process.env.VITEST_POOL_ID) - 1]!

export const pull = (lever: string, settings?: object) => pullLever(origin, lever, settings)
export const handsOn = (page: Page) => handsOnAt(page, origin)

/** Does something while requests to a service are on their way. They arrive afterwards, however slow this machine is. */
export async function whileSending(page: Page, path: string, act: () => Promise<unknown>) {
  let arrive = () => {}
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve
  })
  let sent = 0
  await page.context().route(new RegExp(`/${path}($|\\?)`), async (route) => {
    sent++
    await arrival
    await route.continue()
  })
  await act()
  await expect.poll(() => sent).toBeGreaterThan(0)
  arrive()
}

/** Starts the demo services again, as a new user finds them. */
export async function prepareServices() {
  await pull('restart')
  await keepHomeClear(origin)
}

/**
 * A test that walks through the app in a browser, as a new user at lunch, with fresh demo services. If it fails, a picture of
 * the screen is saved in shots/failed/.
 */
export function flow(name: string, walk: (on: Walk) => Promise<void>, { installs, hasNotch }: Options = {}) {
  test(name, async () => {
    await prepareServices()
    const context = await takePhone(browser, { serviceWorkers: installs ? 'allow' : 'block' })
    context.setDefaultTimeout(patience)
    const page = await context.newPage()
    if (hasNotch) {
      const screen = await context.newCDPSession(page)
      await screen.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 47, bottom: 34 } })
    }
    const thrown: Error[] = []
    page.on('pageerror', (error) => thrown.push(error))
    page.on('console', (message) => {
      if (message.text().startsWith('Text missing')) thrown.push(new Error(message.text()))
    })
    try {
      await page.goto(`${origin}/customer/`)
      await walk({ page, origin, ...handsOn(page) })
      if (thrown[0]) throw thrown[0]
    } catch (error) {
      await page.screenshot({ path: `shots/failed/${name.replace(/\W+/g, '-')}.png` })
      throw error
    } finally {
      await context.close()
    }
  })
}
