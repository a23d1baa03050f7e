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
export default async function start(project: TestProject) {
  const [browser, ...servers] = await Promise.all([
    serveChromium(), ...Array.from({ length: Number(project.config.maxWorkers) }, startDemoServer),
  ])
  project.provide('browser', browser.wsEndpoint())
  project.provide('origins', servers.map(({ origin }) => origin))
  return async () => {
    await browser.close()
    for (const { stop } of servers) stop()
  }
}
