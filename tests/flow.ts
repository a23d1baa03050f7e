import { chromium, type Page } from 'playwright-core'
import { inject, test } from 'vitest'
import { keepHomeClear, pullLever } from '../scripts/demoServer.ts'
import { type Hands, handsOn as handsOnAt, takePhone } from './onPhone.ts'
import { patience } from './patience.ts'

export interface Walk extends Hands {
  page: Page
  /** Where the app and the demo services of this flow are. No other flow uses them meanwhile. */
  origin: string
}

interface Options {
  /** The app keeps itself on the device, as on a phone. It fetches all its files for that: only where it matters. */
  installs?: true
}

const browser = await chromium.connect(inject('browser'))
/** The flows of one process follow each other. */
const origin = inject('origins')[Number(process.env.VITEST_POOL_ID) - 1]!

export const pull = (lever: string, settings?: object) => pullLever(origin, lever, settings)
export const handsOn = (page: Page) => handsOnAt(page, origin)

/**
 * A walk through the app as a new user takes it, on services that begin anew, at lunch. Where it fails, a picture of
 * the screen stays in shots/.
 */
export function flow(name: string, walk: (on: Walk) => Promise<void>, { installs }: Options = {}) {
  test(name, async () => {
    await pull('restart')
    await keepHomeClear(origin)
    const context = await takePhone(browser, { serviceWorkers: installs ? 'allow' : 'block' })
    context.setDefaultTimeout(patience)
    const page = await context.newPage()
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
