import { chromium, type Locator, type Page } from 'playwright-core'
import { inject, test } from 'vitest'
import { phone } from '../scripts/chromium.ts'
import { keepHomeClear, pullLever } from '../scripts/demoServer.ts'
import { patience } from './patience.ts'

export interface Walk {
  page: Page
  /** The page in front. */
  front: Locator
  /** Presses a button of the page in front, or of the dialog over it. */
  press(name: string | RegExp): Promise<void>
  fill(label: string | RegExp, text: string): Promise<void>
  /** Goes to a page of the app, by what stands after `#/` in its address. */
  open(route: string): Promise<unknown>
  /** Waits for a short message, which may have gone again before a busy machine looks. */
  told(text: string): Promise<unknown>
  /** Where the app and the demo services of this flow are. No other flow uses them meanwhile. */
  origin: string
}

interface Manner {
  /** The app keeps itself on the device, as on a phone. It fetches all its files for that: only where it matters. */
  installs?: true
}

const browser = await chromium.connect(inject('browser'))
/** The flows of one process follow each other. */
const origin = inject('origins')[Number(process.env.VITEST_POOL_ID) - 1]!

export const pull = (lever: string, settings?: object) => pullLever(origin, lever, settings)

export const handsOn = (page: Page) => ({
  front: page.locator('.page:not([inert])'),
  press: (name: string | RegExp) =>
    page.locator('.page:not([inert]), dialog[open]').getByRole('button', { name, exact: true }).last().click(),
  fill: (label: string | RegExp, text: string) =>
    page.locator('.page:not([inert])').getByLabel(label, { exact: true }).fill(text),
  open: (route: string) => page.goto(`${origin}/customer/#/${route}`),
  told: (text: string) => page.waitForFunction((text) => (window as Listening).messages?.has(text), text),
})

type Listening = typeof window & { messages?: Set<string> }

/** Runs in the browser, before the app does. */
function keepMessages() {
  const messages = ((window as Listening).messages = new Set())
  new MutationObserver(() => messages.add(document.querySelector('.toast')?.textContent.trim() ?? '')).observe(
    document,
    { characterData: true, childList: true, subtree: true },
  )
}

/**
 * A walk through the app as a new user takes it, on services that begin anew, at lunch. Where it fails, a picture of
 * the screen stays in shots/.
 */
export function flow(name: string, walk: (on: Walk) => Promise<void>, { installs }: Manner = {}) {
  test(name, async () => {
    await pull('restart')
    await keepHomeClear(origin)
    const context = await browser.newContext({ ...phone, serviceWorkers: installs ? 'allow' : 'block' })
    context.setDefaultTimeout(patience)
    await context.addInitScript(keepMessages)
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
