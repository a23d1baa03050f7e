// Measures how fast the built app is on a slow phone: this machine's processor, slowed down four times.
import { availableParallelism, loadavg } from 'node:os'
import type { Browser, BrowserContext, CDPSession, Locator, Page } from 'playwright-core'
import { mallShops, restaurants } from '../demo/world/catalogue/known.ts'
import { launchChromium, phone } from './chromium.ts'
import { startDemoServer } from './demoServer.ts'

const SLOWER = 4
/** In bytes per second, and in milliseconds. */
const network = { offline: false, downloadThroughput: 1_600_000 / 8, uploadThroughput: 750_000 / 8, latency: 150 }

function print(milliseconds: number, what: string, limit: number) {
  const isTooSlow = milliseconds > limit
  console.log(`${milliseconds.toFixed(0).padStart(6)} ms  ${what} (${limit} at most)${isTooSlow ? '  TOO SLOW' : ''}`)
  return isTooSlow
}

/** Prints a figure that makes the run fail if it is too slow. */
function printGoal(...figure: Parameters<typeof print>) {
  if (print(...figure)) process.exitCode = 1
}

/** Scrolls as fast as a finger does, to the end of the page or for half a minute. */
async function scrollDown(page: Page, phone: CDPSession) {
  const atEnd = () =>
    page.evaluate(() => {
      const { scrollTop, clientHeight, scrollHeight } = document.querySelector('.page:not([inert]) .page-body')!
      return scrollTop + clientHeight >= scrollHeight - 2
    })
  for (let gesture = 0; gesture < 7 && !(await atEnd()); gesture++) {
    await phone.send('Input.synthesizeScrollGesture', { x: 250, y: 500, yDistance: -9000, speed: 2000 })
  }
}

interface Measured {
  tasks: number[]
  /** When the first part of a long list was painted. */
  listBegins?: number
  largest: number
}

/** The service worker takes over once it has all files of the app. */
const untilOnDevice = (page: Page) => page.waitForFunction(() => navigator.serviceWorker.controller)

/** Opens the home tab, and waits until the app is on the device and has the pages that are opened next. */
async function openHome(context: BrowserContext) {
  const page = await context.newPage()
  const phone = await context.newCDPSession(page)
  await phone.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })
  await phone.send('Network.enable')
  await phone.send('Network.emulateNetworkConditions', network)
  await page.addInitScript(() => {
    const measured = window as unknown as Measured
    new PerformanceObserver(async (list) => {
      const { element, startTime } = list.getEntries().at(-1) as PerformanceEntry & { element?: Element }
      measured.largest = startTime
      // Something may still cover it.
      for (;;) {
        if (!element?.isConnected) return
        const { left, top, width, height } = element.getBoundingClientRect()
        if (element.contains(document.elementFromPoint(left + width / 2, top + height / 2))) return
        measured.largest = await new Promise(requestAnimationFrame)
      }
    }).observe({ type: 'largest-contentful-paint', buffered: true })
  })
  await page.goto('')
  await Promise.all([untilOnDevice(page), page.waitForTimeout(5000)])
  return page
}

/** How long it took until the largest element could be seen. */
const largestOf = (page: Page) => page.evaluate(() => (window as unknown as Measured).largest)

/** How long after a tap the first part of another page is painted. */
async function tap(page: Page, target: Locator) {
  await target.scrollIntoViewIfNeeded()
  const painted = page.evaluate(async () => {
    const before = document.querySelector('.page:not([inert])')
    const { timeStamp } = await new Promise<Event>((resolve) => {
      addEventListener('click', resolve, { capture: true, once: true })
    })
    let isDrawn = false
    while (!isDrawn) {
      await new Promise(requestAnimationFrame)
      const now = document.querySelector('.page:not([inert])')!
      isDrawn =
        now !== before
        && [...now.querySelectorAll(':not(.page-body, :has(*))')].some(
          (part) =>
            part.getBoundingClientRect().height
            && part.checkVisibility({ opacityProperty: true, visibilityProperty: true }),
        )
    }
    await new Promise((resolve) => {
      setTimeout(resolve)
    })
    return performance.now() - timeStamp
  })
  // Without `force`, Playwright's own checks would count too.
  await target.tap({ force: true })
  return painted
}

/** Opens the app on a new phone, opens it again, and taps. */
async function measureVisits(browser: Browser, baseURL: string) {
  const context = await browser.newContext({ ...phone, baseURL })
  const first = await openHome(context)
  const firstVisit = await largestOf(first)
  await first.close()

  const page = await openHome(context)
  const nextVisit = await largestOf(page)
  const home = page.locator('.page:not([inert])')
  const smallPage = await tap(page, home.locator('header button').first())
  await page.goBack()
  await page.waitForTimeout(1000)
  const restaurant = await tap(page, home.getByRole('article').first())
  await context.close()
  return { firstVisit, nextVisit, smallPage, restaurant }
}

/** How long it takes from the tap on "Check out" until the order can be sent. */
async function measureCheckout(browser: Browser, baseURL: string) {
  const context = await browser.newContext({ ...phone, baseURL })
  const page = await openHome(context)
  const front = page.locator('.page:not([inert])')
  const press = (name: string) => front.getByRole('button', { name, exact: true }).click()
  await page.goto('#/pages/my/login')
  await press('Sign in with password')
  await front.getByLabel('Mobile', { exact: true }).fill('91234567')
  await front.getByLabel('Password', { exact: true }).fill('noodles88')
  await press('Sign In')
  await page.waitForFunction(() => localStorage.getItem('loginInfo'))

  await page.goto(`#/pages/restaurant/index?id=${restaurants.cloudHill}`)
  for (const dish of ['Mapo tofu', 'Pork buns']) {
    await front
      .locator('[data-dish]', { hasText: dish })
      .getByRole('button', { name: /^One more/ })
      .click()
  }
  // Most people look at their cart for a moment.
  await page.waitForTimeout(3000)
  const isReady = page.evaluate(async () => {
    const { timeStamp } = await new Promise<Event>((resolve) => {
      addEventListener('click', resolve, { capture: true, once: true })
    })
    while (!document.querySelector('.ready > .row > .btn')) await new Promise(requestAnimationFrame)
    return performance.now() - timeStamp
  })
  await front.getByRole('button', { name: 'Check out' }).tap({ force: true })
  const time = await isReady
  await context.close()
  return time
}

const median = (values: number[]) => values.toSorted((one, other) => one - other)[values.length >> 1]!

interface LongList {
  route: string
  /** The end of the path that answers the list, and what is in it. */
  service: string
  part: string
  name: string
}

async function measureLongList(page: Page, phone: CDPSession, { route, service, part, name }: LongList) {
  await page.evaluate((part) => {
    const measured = window as unknown as Measured
    performance.clearResourceTimings()
    delete measured.listBegins
    measured.tasks = []
    new PerformanceObserver((list) =>
      measured.tasks.push(...list.getEntries().map(({ duration }) => duration)),
    ).observe({ type: 'longtask' })
    new MutationObserver((_, observer) => {
      if (!document.querySelector(`.page:not([inert]) ${part}`)) return
      observer.disconnect()
      requestAnimationFrame(() => {
        measured.listBegins = performance.now()
      })
    }).observe(document, { childList: true, subtree: true })
  }, part)
  await page.goto(`#/${route}`)
  await page.waitForFunction(() => 'listBegins' in window)
  const shown = await page.evaluate((service) => {
    const answer = performance.getEntriesByType('resource').findLast(({ name }) => name.includes(service))!
    return (window as unknown as Measured).listBegins! - (answer as PerformanceResourceTiming).responseEnd
  }, service)
  print(shown, `from the answer to the first ${name}`, 300)

  await page.waitForTimeout(3000)
  await page.evaluate(() => {
    ;(window as unknown as Measured).tasks = []
  })
  await scrollDown(page, phone)
  const tasks = await page.evaluate(() => (window as unknown as Measured).tasks)
  print(Math.max(0, ...tasks), 'longest task while scrolling, where one took over 50 ms', 50)
}

const [browser, server] = await Promise.all([launchChromium(), startDemoServer()])
await server.keepHomeClear()
const baseURL = `${server.origin}/customer/`

const visits: Awaited<ReturnType<typeof measureVisits>>[] = []
while (visits.length < 5) visits.push(await measureVisits(browser, baseURL))
const usual = (figure: keyof (typeof visits)[0]) => median(visits.map((visit) => visit[figure]))

const [load] = loadavg()
if (load! > availableParallelism()) console.log('This machine is busy: only compare figures of the same minutes.')
console.log('The home tab, over 1.6 Mbit/s with 150 ms to the services: its largest element')
printGoal(usual('firstVisit'), 'on the first visit', 1200)
printGoal(usual('nextVisit'), 'on the next one', 450)
console.log('From a tap until something of the next page is painted')
printGoal(usual('restaurant'), 'a restaurant', 60)
printGoal(usual('smallPage'), 'a small page: where to deliver to', 60)

const checkouts: number[] = []
while (checkouts.length < 3) checkouts.push(await measureCheckout(browser, baseURL))
console.log('From the tap on "Check out" to an order with its times and its price')
printGoal(median(checkouts), "a restaurant's cart", 800)

const context = await browser.newContext({ ...phone, baseURL })
const page = await context.newPage()
const session = await context.newCDPSession(page)
await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })

await page.goto('')
await untilOnDevice(page)

console.log('A menu of 500 dishes')
await measureLongList(page, session, {
  route: `pages/restaurant/index?id=${restaurants.fiveHundredDishes}`,
  service: 'restaurant/dishs',
  part: '[data-dish] h3',
  name: 'dishes',
})
console.log('A shop of the mall with 3,000 goods')
await measureLongList(page, session, {
  route: `child/pages/shop/shop?id=${mallShops.threeThousandGoods}`,
  service: 'goods/category/list',
  part: '.grid h3',
  name: 'goods',
})

await browser.close()
