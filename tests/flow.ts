import type { Browser, Page } from 'playwright-core'
import { afterAll, beforeAll, test } from 'vitest'
import { launchChromium, phone } from '../scripts/chromium.ts'
import { startDemoServer } from '../scripts/demoServer.ts'

export interface Walk {
  page: Page
  /** Where the app and the demo services of this file's flows are. No other file's flows use them. */
  origin: string
}

let browser: Browser
let server: Awaited<ReturnType<typeof startDemoServer>>

beforeAll(async () => {
  [browser, server] = await Promise.all([launchChromium(), startDemoServer()])
})

afterAll(async () => {
  await browser?.close()
  server?.stop()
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
      await walk({ page, origin })
      if (thrown[0]) throw thrown[0]
    } catch (error) {
      await page.screenshot({ path: `shots/failed/${name.replace(/\W+/g, '-')}.png` })
      throw error
    } finally {
      await context.close()
    }
  })
}
