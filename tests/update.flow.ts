import { once } from 'node:events'
import { readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Page } from 'playwright-core'
import { expect } from 'vitest'
import { createDemo } from '../demo/createDemo.ts'
import { createAppServer } from '../demo/server/appServer.ts'
import { flow } from './flow.ts'

/** Serves the app, and can bring out new versions of it. */
async function publisher() {
  let version = 1
  const app = createAppServer(createDemo())
  const server = createServer((request, response) => {
    if (request.url !== '/customer/sw.js') app.emit('request', request, response)
    else response.setHeader('content-type', 'text/javascript').end(`${readFileSync('dist/sw.js', 'utf8')}// ${version}`)
  }).listen(0).unref()
  await once(server, 'listening')
  return {
    address: `http://localhost:${(server.address() as AddressInfo).port}/customer/`,
    publish() { version++ },
  }
}

const versions = (page: Page) => page.evaluate(async () => {
  const { active, waiting } = await navigator.serviceWorker.getRegistration() ?? {}
  return [active?.state, waiting?.state]
})

flow('a new version waits while another window is in use, and then comes at once', async ({ page }) => {
  const { address, publish } = await publisher()
  const openWindow = async (route = '') => {
    const opened = await page.context().newPage()
    await opened.goto(address + route)
    return opened
  }
  const form = await openWindow('#/pages/address/newd')
  await expect.poll(() => versions(form)).toEqual(['activated', undefined])
  const name = form.getByLabel('Name')
  await name.fill('Lin Mei')
  await name.press('Tab')

  publish()
  const fresh = await openWindow('#/pages/my/index')
  await expect.poll(() => versions(fresh)).toEqual(['activated', 'installed'])
  await fresh.waitForTimeout(1000)
  expect(await versions(fresh)).toEqual(['activated', 'installed'])
  expect(await name.inputValue()).toBe('Lin Mei')

  await form.close()
  await fresh.reload()
  await expect.poll(() => versions(fresh)).toEqual(['activated', undefined])
}, { installs: true })
