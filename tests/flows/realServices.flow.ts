import { execFileSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { createServer } from 'node:http'
import { createServer as createSecureServer } from 'node:https'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { generate } from 'selfsigned'
import { expect, test } from 'vitest'
import { createDemo } from '../../demo/createDemo.ts'
import { builtApp } from '../../demo/server/builtApp.ts'
import { listen } from '../../demo/server/listen.ts'
import { attachSocket, nodeListener } from '../../demo/server/node.ts'
import { launchChromium } from '../../scripts/chromium.ts'
import { adsOverHome } from '../../scripts/demoServer.ts'
import { patience } from '../patience.ts'
import { checkOutLunch } from './checkOutLunch.ts'
import { handsOn, takePhone } from './onPhone.ts'

/** The headers that the README asks of the services, and the one that it asks of other hosts. */
const headers = [.../^Access-Control-\S+: .+$/gm[Symbol.matchAll](readFileSync('README.md', 'utf8'))].map(
  ([line]) => line.split(': ') as [string, string],
)
const [allowOrigin] = headers

/** Plays an operator whose services and pictures have hosts of their own, and who has read only the README. */
async function openForBusiness() {
  const demo = createDemo()
  for (const path of adsOverHome) demo.faults.set(path, { kind: 'refuse' })
  const { private: key, cert } = await generate()
  const serve = async (sent: [string, string][]) => {
    const answer = nodeListener(async (request) => {
      const response = request.method === 'OPTIONS' ? new Response() : await demo.fetch(request)
      for (const [name, value] of sent) response.headers.set(name, value)
      return response
    })
    const server = createSecureServer({ key, cert }, answer)
    return { server, host: `localhost:${await listen(server)}` }
  }
  const services = await serve(headers)
  attachSocket(services.server, demo.sockets)
  // The browser itself may keep nothing, so that without network only the app's own store is left.
  const pictures = await serve([allowOrigin!, ['Cache-Control', 'no-store']])

  const folder = mkdtempSync(join(tmpdir(), 'vorlo-'))
  execFileSync('npx', ['vite', 'build', '--logLevel', 'warn', '--outDir', folder, '--emptyOutDir'], {
    env: {
      ...process.env,
      NODE_ENV: 'production',
      VITE_SERVICE_DOMAIN: services.host,
      VITE_SOCKET_HOST: services.host,
      VITE_CHANNEL_TOKEN: 'channel',
      VITE_CHAT_APP_ID: 'app',
      VITE_IMAGE_HOST: `${pictures.host}/images`,
      VITE_MAP_HOST: `${pictures.host}/maps`,
      VITE_MAP_KEY: 'key',
      VITE_TILE_ADDRESS: `https://${pictures.host}/images/map/{z}/{x}/{y}.svg`,
      VITE_PRIVACY_POLICY: `https://${services.host}/policy/privacy.html`,
    },
  })
  const app = createServer(nodeListener(builtApp(folder).fetch))
  const origin = `http://localhost:${await listen(app)}`
  const servers = [app, services.server, pictures.server]
  return {
    demo,
    origin,
    close() {
      for (const server of servers) {
        server.close()
        server.closeAllConnections()
      }
      rmSync(folder, { recursive: true, force: true })
    },
  }
}

const shownPictures = (page: Page) =>
  page.locator('img').evaluateAll((images) => images.filter((image) => (image as HTMLImageElement).naturalWidth).length)

test('an operator with three hosts takes the app into production as the README says', async () => {
  const { demo, origin, close } = await openForBusiness()
  const browser = await launchChromium('--ignore-certificate-errors')
  try {
    const context = await takePhone(browser)
    context.setDefaultTimeout(patience)
    const page = await context.newPage()
    await page.goto(`${origin}/customer/`)
    const walk = { page, origin, ...handsOn(page, origin) }
    const { front, press } = walk
    await checkOutLunch(walk)
    await press('Submit')
    await press('Confirm')
    await front.getByText('The restaurant has your order').waitFor()
    // The page hears of this over the socket.
    demo.world.clock.moveOn(7)
    await front.getByText('Your food is on its way').waitFor()

    await page.goto(`${origin}/customer/`)
    await page.reload()
    await expect.poll(() => shownPictures(page)).toBeGreaterThan(20)
    const seen = await shownPictures(page)
    close()
    await page.reload()
    await expect.poll(() => shownPictures(page)).toBeGreaterThan(seen / 2)
  } finally {
    await browser.close()
    close()
  }
})
