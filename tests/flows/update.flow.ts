import { once } from 'node:events'
import { readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Page } from 'playwright-core'
import { expect } from 'vitest'
import { createDemo } from '../../demo/createDemo.ts'
import { createAppServer } from '../../demo/server/appServer.ts'
import { flow } from './flow.ts'

/** What is missing while a release is under way: the new document, or half of the app's script. */
type Missing = 'document' | 'half of the script'

/** Serves the app, publishes new versions of it, and records when the app lets one take over. */
async function publisher() {
  const published = { version: 1, takesOver: false, missing: undefined as Missing | undefined }
  const app = createAppServer(createDemo())
  const server = createServer((request, response) => {
    if (request.url === '/taking-over') published.takesOver = true
    const script = published.missing === 'half of the script' && /assets\/index-.*\.js$/.exec(request.url!)
    if (script) {
      const text = readFileSync(`dist/${script[0]}`, 'utf8')
      response.setHeader('content-type', 'text/javascript')
      return response.end(text.slice(0, text.length / 2))
    }
    if (request.url !== '/customer/sw.js') return app.emit('request', request, response)
    const built = readFileSync('dist/sw.js', 'utf8')
    const worker = published.missing === 'document' ? built.replaceAll('"assets/', '"./assets/') : built
    response.setHeader('content-type', 'text/javascript')
    response.end(`${worker}addEventListener('message', () => fetch('/taking-over')) // ${published.version}`)
  })
    .listen(0)
    .unref()
  await once(server, 'listening')
  return { address: `http://localhost:${(server.address() as AddressInfo).port}/customer/`, published }
}

const versions = (page: Page) =>
  page.evaluate(async () => {
    const { active, waiting } = (await navigator.serviceWorker.getRegistration()) ?? {}
    return [active?.state, waiting?.state]
  })

/** Looks for a new version. Answers what becomes of it. */
const update = (page: Page) =>
  page.evaluate(async () => {
    const registration = await navigator.serviceWorker.ready
    const { installing, waiting } = await registration.update()
    const found = installing ?? waiting!
    while (found.state === 'installing') await new Promise((resolve) => found.addEventListener('statechange', resolve))
    return found.state
  })

flow(
  'a version of which only a part is published yet is installed later',
  async ({ page }) => {
    const { address, published } = await publisher()
    await page.goto(address)
    await expect.poll(() => versions(page)).toEqual(['activated', undefined])
    published.version++
    for (const missing of ['document', 'half of the script'] as const) {
      published.missing = missing
      expect(await update(page)).toBe('redundant')
    }
    published.missing = undefined
    expect(await update(page)).toBe('installed')
  },
  { installs: true },
)

flow(
  'a new version of the app waits while another window is in use',
  async ({ page }) => {
    const { address, published } = await publisher()
    const openWindow = async (route: string) => {
      const opened = await page.context().newPage()
      await opened.goto(address + route)
      return opened
    }
    const form = await openWindow('#/pages/address/newd')
    await expect.poll(() => versions(form)).toEqual(['activated', undefined])
    const name = form.getByLabel('Name')
    await name.fill('Lin Mei')
    await name.press('Tab')

    published.version++
    const fresh = await openWindow('#/pages/my/index')
    await expect.poll(() => versions(fresh)).toEqual(['activated', 'installed'])
    await fresh.waitForTimeout(1000)
    expect(published.takesOver).toBe(false)
    expect(await name.inputValue()).toBe('Lin Mei')

    await form.close()
    await fresh.reload()
    await expect.poll(() => published.takesOver).toBe(true)
  },
  { installs: true },
)
