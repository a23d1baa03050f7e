import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { createServer, type AddressInfo } from 'node:net'
import type { Browser, Page } from 'playwright-core'
import { afterAll, beforeAll, test } from 'vitest'
import { launchChromium, phone } from '../scripts/chromium.ts'

export interface Walk {
  page: Page
  /** Where the app and the demo services of this file's flows are. No other file's flows use them. */
  origin: string
}

let origin: string
let browser: Browser
let server: ReturnType<typeof spawn>

beforeAll(async () => {
  const port = await freePort()
  origin = `http://localhost:${port}`
  server = spawn(process.execPath, ['--import', 'tsx', 'demo/main.ts'], {
    env: { ...process.env, PORT: String(port) },
    stdio: ['ignore', 'ignore', 'inherit'],
  })
  ;[browser] = await Promise.all([launchChromium(), answering(`${origin}/customer/`)])
})

afterAll(async () => {
  await browser?.close()
  server?.kill()
})

/** A walk through the app as a new user takes it. Where it fails, a picture of the screen stays in shots/. */
export function flow(name: string, walk: (on: Walk) => Promise<void>) {
  test(name, async () => {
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

async function freePort() {
  const probe = createServer().listen(0)
  await once(probe, 'listening')
  const { port } = probe.address() as AddressInfo
  probe.close()
  await once(probe, 'close')
  return port
}

async function answering(url: string) {
  while (!(await fetch(url).then(({ ok }) => ok, () => false))) {
    if (server.exitCode !== null) throw new Error(`The demo server ended with code ${server.exitCode}`)
    await new Promise((resolve) => setTimeout(resolve, 50))
  }
}
