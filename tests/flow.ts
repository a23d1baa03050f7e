import type { Browser, Locator, Page } from 'playwright-core'
import { afterAll, beforeAll, test } from 'vitest'
import { launchChromium, phone } from '../scripts/chromium.ts'
import { startDemoServer } from '../scripts/demoServer.ts'

export interface Walk {
  page: Page
  /** The page in front. */
  front: Locator
  /** Presses a button of the page in front, or of the dialog over it. */
  press(name: string | RegExp): Promise<void>
  fill(label: string | RegExp, text: string): Promise<void>
  /** Where the app and the demo services of this file's flows are. No other file's flows use them. */
  origin: string
}

let browser: Browser
let server: Awaited<ReturnType<typeof startDemoServer>>

beforeAll(async () => {
  [browser, server] = await Promise.all([launchChromium(), startDemoServer()])
  await server.keepHomeClear()
})

afterAll(async () => {
  await browser?.close()
  server?.stop()
})

const handsOn = (page: Page) => ({
  front: page.locator('.page:not([inert])'),
  press: (name: string | RegExp) =>
    page.locator('.page:not([inert]), dialog[open]').getByRole('button', { name, exact: true }).last().click(),
  fill: (label: string | RegExp, text: string) =>
    page.locator('.page:not([inert])').getByLabel(label, { exact: true }).fill(text),
})

/** A walk through the app as a new user takes it. Where it fails, a picture of the screen stays in shots/. */
export function flow(name: string, walk: (on: Walk) => Promise<void>) {
  test(name, async () => {
    const { origin } = server
    const context = await browser.newContext(phone)
    const page = await context.newPage()
    const thrown: Error[] = []
    page.on('pageerror', (error) => thrown.push(error))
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
