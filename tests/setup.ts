import type { TestProject } from 'vitest/node'
import { serveChromium } from '../scripts/chromium.ts'
import { startDemoServer } from '../scripts/demoServer.ts'

declare module 'vitest' {
  interface ProvidedContext {
    browser: string
    origins: string[]
  }
}

/** Starts what all flows use: one browser, and as many demo servers as flows run side by side. */
export default async function start({ config, provide }: TestProject) {
  const servers = await Promise.all(Array.from({ length: Number(config.maxWorkers) }, startDemoServer))
  provide('origins', servers.map(({ origin }) => origin))
  const browser = await serveChromium()
  provide('browser', browser.wsEndpoint())
  return () => browser.close()
}
