// Takes a picture of any page as a phone shows it.
import { mkdirSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import { parseArgs } from 'node:util'
import type { BrowserContext, Page, Request } from 'playwright-core'
import { createServer } from 'vite'
import { handsOn, signInWithPassword, takePhone } from '../tests/flows/onPhone.ts'
import { launchChromium, phone } from './chromium.ts'
import { pullLever } from './demoServer.ts'

const usage = `npm run shot -- ROUTE [options]

ROUTE        what stands after "#/" in a page's address: pages/index/index, 'pages/order/comment?id=1'
--as MOBILE  signs in as one of the demo's people first: 91234567 or 82345678
--pull LEVER pulls a lever of /demo/ first, for that person and their newest order: orders-of-every-kind, next-stage,
             'clock {"minutes": 7}'. Can be given several times
--press NAME presses a button, a tab or whatever says NAME, or a part of it. Can be given several times
--lang LANG  en (unless given), zh-CN or vn
--out FILE   the picture (unless given: in shots/, named after the route and the language)
--full       all of the page, not only what fits on the screen
--wait TEXT  waits until this text is on the page, after everything was pressed
--url URL    where the app runs, such as http://localhost:5180/customer/ (unless given: it is started for this)`

const {
  values: options,
  positionals: [route],
} = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string' },
    pull: { type: 'string', multiple: true, default: [] },
    press: { type: 'string', multiple: true, default: [] },
    lang: { type: 'string', default: 'en' },
    out: { type: 'string' },
    full: { type: 'boolean' },
    wait: { type: 'string' },
    url: { type: 'string' },
  },
})

/** Starts the app from its sources, with demo services of its own. */
async function startApp() {
  const root = resolve(import.meta.dirname, '..')
  const server = await createServer({ root, logLevel: 'error', server: { port: 0, hmr: false, watch: null } })
  await server.listen()
  return { url: server.resolvedUrls!.local[0]!, close: () => server.close() }
}

/** Makes the screen so high that nothing has to scroll. */
async function growScreen(page: Page) {
  const hidden = await page.evaluate(() =>
    Math.max(
      ...[...document.querySelectorAll('*')]
        .filter((one) => one === document.scrollingElement || /auto|scroll/.test(getComputedStyle(one).overflowY))
        .map((one) => one.scrollHeight - one.clientHeight),
    ),
  )
  await page.setViewportSize({ ...phone.viewport, height: phone.viewport.height + hidden })
}

/** The requests that wait for their answers. */
const underWay = new Set<Request>()

function watchRequests(page: Page) {
  const end = (request: Request) => underWay.delete(request)
  page
    .on('request', (request) => underWay.add(request))
    .on('requestfinished', end)
    .on('requestfailed', end)
}

/** Waits until everything has loaded, but not for ever, as some pages never stop loading. */
async function waitForContent(page: Page) {
  const patience = { timeout: 5000 }
  for (let waited = 0, quiet = 0; waited < patience.timeout && quiet < 500; waited += 100) {
    await page.waitForTimeout(100)
    quiet = underWay.size ? 0 : quiet + 100
  }
  await page
    .waitForFunction(
      () => [...document.images].every((image) => image.complete || image.getBoundingClientRect().top > innerHeight),
      undefined,
      patience,
    )
    .catch(() => undefined)
}

/** Finds what has this name, or else what has it as a part of its own. */
async function find(page: Page, name: string) {
  const shown = page.locator('.page:not([inert]), dialog[open]')
  const named = (exact: boolean) =>
    shown
      .getByRole('button', { name, exact })
      .or(shown.getByRole('tab', { name, exact }))
      .or(shown.getByText(name, { exact }))
      .last()
  await named(false).waitFor()
  return named(await named(true).isVisible())
}

async function signIn(phone: BrowserContext, origin: string, mobile: string) {
  const page = await phone.newPage()
  const hands = handsOn(page, origin)
  await hands.open('pages/my/login')
  await signInWithPassword(hands, mobile)
  await page.close()
}

/** Pulls levers for the user and their newest order, unless a lever's settings name others. */
async function pullLevers(origin: string, levers: string[]) {
  let state = await (await fetch(`${origin}/demo/state`)).json()
  const { userId } = state.people.find(({ mobile }: { mobile: string }) => mobile === options.as) ?? {}
  for (const lever of levers) {
    const [name, settings = '{}'] = lever.split(/ (.*)/s)
    const { orderTransactionId } = state.ordersUnderWay[0] ?? {}
    state = await pullLever(origin, name!, { userId, orderTransactionId, ...JSON.parse(settings) })
  }
  for (const order of state.ordersUnderWay) console.log(`Order ${order.orderTransactionId}: ${order.standing}`)
}

async function shoot(address: string, file: string) {
  const { origin } = new URL(address)
  const browser = await launchChromium()
  try {
    const context = await takePhone(browser)
    if (options.as) await signIn(context, origin, options.as)
    if (options.pull.length) await pullLevers(origin, options.pull)
    const page = await context.newPage()
    watchRequests(page)
    page.on('pageerror', (error) => console.error('The page failed:', error))
    // This runs in web pages inside the app, too, and they have no storage.
    await page.addInitScript((locale) => {
      if (window === top) localStorage.setItem('locale', locale)
    }, options.lang)
    await page.goto(address)
    await waitForContent(page)
    const { tap } = handsOn(page, origin)
    for (const name of options.press) await tap(await find(page, name))
    if (options.wait) {
      await page
        .getByText(options.wait)
        .first()
        .waitFor()
        .catch(() => {
          console.error(`"${options.wait}" isn't on the page, as the picture shows.`)
          process.exitCode = 1
        })
    }
    if (options.press.length || options.wait) await waitForContent(page)
    if (options.full) {
      await growScreen(page)
      await waitForContent(page)
    }
    mkdirSync(dirname(file), { recursive: true })
    await page.screenshot({ path: file, animations: 'disabled' })
    console.log(file)
  } finally {
    await browser.close()
  }
}

if (route === undefined) {
  console.error(usage)
  process.exit(1)
}
const app = options.url ? undefined : await startApp()
try {
  await shoot(
    `${options.url ?? app!.url}#/${route}`,
    options.out ?? `shots/${route.replace(/\W+/g, '-')}.${options.lang}.png`,
  )
} finally {
  await app?.close()
}
