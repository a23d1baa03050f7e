import type { TestProject } from 'vitest/node'
import { serveChromium } from '../../scripts/chromium.ts'
import { startDemoServer } from '../../scripts/demoServer.ts'

declare module 'vitest' {
  interface ProvidedContext {
    browser: string
    origins: string[]
  }
}

/** Starts one browser for all flows, and a demo server for each process that runs them. */
export default async function start({ config, provide }: TestProject) {
  const servers = await Promise.all(Array.from({ length: Number(config.maxWorkers) }, () => startDemoServer()))
  provide(
    'origins',
    servers.map(({ origin }) => origin),
  )
  const browser = await serveChromium()
  provide('browser', browser.wsEndpoint())
  return () => browser.close()
}
