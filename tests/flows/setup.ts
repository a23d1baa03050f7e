import type { TestProject } from 'vitest/node'
import { atLunch } from '../../demo/world/catalogue/known.ts'
import { serveChromium } from '../../scripts/chromium.ts'
import { startDemoServer } from '../../scripts/demoServer.ts'

declare module 'vitest' {
  interface ProvidedContext {
    browser: string
    origins: string[]
  }
}

/** Starts one browser for all flows, and a demo server for each process that runs them. On these servers it is noon. */
export default async function start({ config, provide }: TestProject) {
  const servers = await Promise.all(
    Array.from({ length: Number(config.maxWorkers) }, () => startDemoServer({ now: atLunch })),
  )
  provide(
    'origins',
    servers.map(({ origin }) => origin),
  )
  const browser = await serveChromium()
  provide('browser', browser.wsEndpoint())
  return () => browser.close()
}
