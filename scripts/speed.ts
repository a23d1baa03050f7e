// How fast the built app is on a slow phone: the processor of this machine, slowed down four times.
import type { BrowserContext, CDPSession, Page } from 'playwright-core'
import { restaurants } from '../demo/world/catalogue/known.ts'
import { launchChromium, phone } from './chromium.ts'
import { startDemoServer } from './demoServer.ts'

const SLOWER = 4
/** Per second, and in milliseconds. */
const network = { offline: false, downloadThroughput: 1_600_000 / 8, uploadThroughput: 750_000 / 8, latency: 150 }

function print(milliseconds: number, what: string, limit: number) {
  const verdict = milliseconds > limit ? '  TOO SLOW' : ''
  console.log(`${milliseconds.toFixed(0).padStart(6)} ms  ${what} (${limit} at most)${verdict}`)
}

/** Scrolls to the end of the page, as fast as a finger does. */
async function scrollDown(page: Page, phone: CDPSession) {
  const atEnd = () => page.evaluate(() => {
    const { scrollTop, clientHeight, scrollHeight } = document.querySelector('.page:not([inert]) .page-body')!
    return scrollTop + clientHeight >= scrollHeight - 2
  })
  while (!await atEnd()) {
    await phone.send('Input.synthesizeScrollGesture', { x: 250, y: 500, yDistance: -9000, speed: 2000 })
  }
}

interface Measured { tasks: number[]; firstDish: number; largest: PerformanceEntry[] }

/** When the largest element of the home tab stood, after the page was asked for. */
async function largestOfHome(context: BrowserContext) {
  const page = await context.newPage()
  const phone = await context.newCDPSession(page)
  await phone.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })
  await phone.send('Network.enable')
  await phone.send('Network.emulateNetworkConditions', network)
  await page.addInitScript(() => {
    const measured = window as unknown as Measured
    measured.largest = []
    new PerformanceObserver((list) => measured.largest.push(...list.getEntries()))
      .observe({ type: 'largest-contentful-paint', buffered: true })
  })
  await page.goto('')
  await page.waitForTimeout(8000)
  const largest = await page.evaluate(() => (window as unknown as Measured).largest.at(-1)!.startTime)
  await page.close()
  return largest
}

async function longMenu(page: Page, phone: CDPSession) {
  await page.evaluate(() => {
    const measured = window as unknown as Measured
    performance.clearResourceTimings()
    measured.tasks = []
    new PerformanceObserver((list) => measured.tasks.push(...list.getEntries().map(({ duration }) => duration)))
      .observe({ type: 'longtask' })
    new MutationObserver((_, observer) => {
      if (!document.querySelector('[data-dish] h3')) return
      observer.disconnect()
      requestAnimationFrame(() => { measured.firstDish = performance.now() })
    }).observe(document, { childList: true, subtree: true })
  })
  await page.goto(`#/pages/restaurant/index?id=${restaurants.fiveHundredDishes}`)
  await page.waitForFunction(() => 'firstDish' in window)
  const shown = await page.evaluate(() => {
    const answer = performance.getEntriesByType('resource').findLast(({ name }) => name.includes('restaurant/dishs'))!
    return (window as unknown as Measured).firstDish - (answer as PerformanceResourceTiming).responseEnd
  })
  print(shown, 'from the answer to the first dishes', 300)

  await page.waitForTimeout(3000)
  await page.evaluate(() => { (window as unknown as Measured).tasks = [] })
  await scrollDown(page, phone)
  const tasks = await page.evaluate(() => (window as unknown as Measured).tasks)
  print(Math.max(0, ...tasks), 'longest task while scrolling, where one took over 50 ms', 50)
}

const [browser, server] = await Promise.all([launchChromium(), startDemoServer()])
await server.keepHomeClear()
const context = await browser.newContext({ ...phone, baseURL: `${server.origin}/customer/` })

console.log('The home tab, over 1.6 Mbit/s with 150 ms to the services: its largest element')
print(await largestOfHome(context), 'on the first visit', 2500)
print(await largestOfHome(context), 'on the next one', 1000)

const page = await context.newPage()
const session = await context.newCDPSession(page)
await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })

await page.goto('')
// The app keeps itself for the next start meanwhile.
await page.waitForTimeout(4000)

console.log('A menu of 500 dishes')
await longMenu(page, session)

await browser.close()
server.stop()
