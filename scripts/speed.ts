// Measures how fast the built app is on a slow phone. The figures are about the same on every machine: its processor is slowed
// down to the phone's speed, and the best of several runs counts, since other programs can only make the app slower.
import type { BrowserContext, CDPSession, Locator, Page } from 'playwright-core'
import { mallShops, restaurants } from '../demo/world/catalogue/known.ts'
import { launchChromium, phone } from './chromium.ts'
import { startDemoServer } from './demoServer.ts'

/** How long the phone takes for `drawList`, in milliseconds. */
const PHONE = 31
/** The phone's network, in bytes per second and in milliseconds. */
const network = { offline: false, downloadThroughput: 1_600_000 / 8, uploadThroughput: 750_000 / 8, latency: 150 }

const [browser, server] = await Promise.all([launchChromium(), startDemoServer()])
await server.keepHomeClear()
const baseURL = `${server.origin}/customer/`

/** Work like the app's, but without the app. Answers how long it took. */
function drawList() {
  const begin = performance.now()
  document.body.innerHTML = '<li>Some text <b>to lay out</b></li>'.repeat(500)
  document.body.getBoundingClientRect()
  return performance.now() - begin
}

/** How many times as fast as the phone this machine is. */
async function compareWithPhone() {
  const page = await browser.newPage()
  const times: number[] = []
  while (times.length < 200) times.push(await page.evaluate(drawList))
  await page.close()
  return PHONE / Math.min(...times)
}

const timesAsFast = await compareWithPhone()
console.log(`This machine is ${timesAsFast.toFixed(1)} times as fast as the phone.`)

/** Takes several measurements, and answers the smallest value of each figure. */
async function best<Figure extends string>(runs: number, measure: () => Promise<Record<Figure, number>>) {
  const figures = await measure()
  for (let run = 1; run < runs; run++) {
    const others = await measure()
    for (const name in figures) figures[name] = Math.min(figures[name], others[name])
  }
  return figures
}

/** Prints a figure. The run fails if it is above its limit. */
function print(milliseconds: number, what: string, limit: number) {
  const isTooSlow = milliseconds > limit
  console.log(`${milliseconds.toFixed(0).padStart(6)} ms  ${what} (${limit} at most)${isTooSlow ? '  TOO SLOW' : ''}`)
  if (isTooSlow) process.exitCode = 1
}

/** Prints the longest task. It has no limit, as a single interruption by another program makes it long. */
const printLongest = (milliseconds: number) =>
  console.log(`${milliseconds.toFixed(0).padStart(6)} ms  longest task while scrolling, if one took over 50 ms`)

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

async function openWindow(context: BrowserContext) {
  const page = await context.newPage()
  const phone = await context.newCDPSession(page)
  await phone.send('Emulation.setCPUThrottlingRate', { rate: Math.max(timesAsFast, 1) })
  return { page, phone }
}

/**
 * Opens the home tab, and waits until the app is on the device and has the pages that are opened next. The banner moves on after
 * five seconds, and shouldn't do so during a tap.
 */
async function openHome(context: BrowserContext) {
  const { page, phone } = await openWindow(context)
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
  await Promise.all([untilOnDevice(page), page.waitForTimeout(7500)])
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
async function measureVisits() {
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
async function measureCheckout() {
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
  const restaurant = await isReady
  await context.close()
  return { restaurant }
}

interface LongList {
  route: string
  /** The end of the path that answers the list, and what is in it. */
  service: string
  part: string
}

/** How long a long list takes to appear, and the longest task while it scrolls. Browsers only tell those over 50 ms. */
async function measureLongList({ route, service, part }: LongList) {
  const context = await browser.newContext({ ...phone, baseURL })
  const { page, phone: session } = await openWindow(context)
  await page.goto('')
  await untilOnDevice(page)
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
  await page.waitForTimeout(3000)
  await page.evaluate(() => {
    ;(window as unknown as Measured).tasks = []
  })
  await scrollDown(page, session)
  const tasks = await page.evaluate(() => (window as unknown as Measured).tasks)
  await context.close()
  return { shown, longestTask: Math.max(0, ...tasks) }
}

const visits = await best(6, measureVisits)
console.log('The home tab, over 1.6 Mbit/s with 150 ms to the services: its largest element')
print(visits.firstVisit, 'on the first visit', 1200)
print(visits.nextVisit, 'on the next one', 450)
console.log('From a tap until something of the next page is painted')
print(visits.restaurant, 'a restaurant', 60)
print(visits.smallPage, 'a small page: where to deliver to', 60)

const checkout = await best(4, measureCheckout)
console.log('From the tap on "Check out" to an order with its times and its price')
print(checkout.restaurant, "a restaurant's cart", 800)

const menu = await best(2, () =>
  measureLongList({
    route: `pages/restaurant/index?id=${restaurants.fiveHundredDishes}`,
    service: 'restaurant/dishs',
    part: '[data-dish] h3',
  }),
)
console.log('A menu of 500 dishes')
print(menu.shown, 'from the answer to the first dishes', 300)
printLongest(menu.longestTask)

const shop = await best(2, () =>
  measureLongList({
    route: `child/pages/shop/shop?id=${mallShops.threeThousandGoods}`,
    service: 'goods/category/list',
    part: '.grid h3',
  }),
)
console.log('A shop of the mall with 3,000 goods')
print(shop.shown, 'from the answer to the first goods', 300)
printLongest(shop.longestTask)

await browser.close()
