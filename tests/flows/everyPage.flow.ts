import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import firstTexts from 'virtual:messages/en/first'
import otherTexts from 'virtual:messages/en/rest'
import { expect, test, vi } from 'vitest'
import { goods, restaurants, vouchersOnSale } from '../../demo/world/catalogue/known.ts'
import { patience } from '../patience.ts'
import { browser, handsOn, prepareServices } from './flow.ts'
import { inspectPages } from './inspectPages.ts'
import { signInWithPassword, takePhone } from './onPhone.ts'

/** The routes of all pages. The pages themselves aren't loaded, as they only work in a browser. */
const routes = vi.hoisted(() => new Set<string>())
vi.mock('@/kit/pages', () => ({
  definePage({ path }: { path: string }) {
    if (routes.has(path)) throw new Error(`Two pages have the path ${path}`)
    routes.add(path)
  },
}))
import.meta.glob('../../src/*/routes.ts', { eager: true })

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8')

/** Pages that show little without a query. */
const filled = [
  `pages/restaurant/index?id=${restaurants.cloudHill}`,
  `pages/restaurant/bookingV2?restaurantId=${restaurants.cloudHill}`,
  `pages/restaurant/booking?restaurantId=${restaurants.cloudHill}`,
  `child/pages/groupbuy/restaurant?id=${restaurants.cloudHill}`,
  `child/pages/shop/detail?id=${goods.filmed}`,
  `child/pages/coupon/couponDetail?id=${vouchersOnSale.seafood}`,
  `child/pages/coupon/index?id=${vouchersOnSale.seafood}`,
  'user/pages/vip/useCoupon?voucherId=1040&memberCardType=memberCard',
  'child/pages/monthlyCard/detail?avid=1',
]

/** They work side by side, each on its part of the pages. */
const phones = 4

const name = 'every page opens from its bare route without a fault, for visitors and for users'
test(name, { timeout: 20 * patience }, async () => {
  await prepareServices()
  const found = { forVisitors: {}, forUsers: {} }

  async function inspectOnPhone(number: number) {
    const phone = await takePhone(browser, { serviceWorkers: 'block', reducedMotion: 'reduce' })
    phone.setDefaultTimeout(patience)
    const page = await phone.newPage()
    const hands = handsOn(page)
    const inspection = {
      patience,
      routes: [...routes, ...filled].filter((_, index) => index % phones === number),
      messageKeys: Object.keys({ ...firstTexts, ...otherTexts }),
    }

    await hands.open('pages/my/login')
    await hands.front.getByLabel('Mobile').waitFor()
    await page.evaluate(axe)
    Object.assign(found.forVisitors, await page.evaluate(inspectPages, inspection))

    await hands.open('pages/index/shop')
    await hands.open('pages/my/login')
    await signInWithPassword(hands, '91234567')
    Object.assign(found.forUsers, await page.evaluate(inspectPages, inspection))
    await phone.close()
  }

  await Promise.all(Array.from({ length: phones }, (_, number) => inspectOnPhone(number)))
  expect(found).toEqual({ forVisitors: {}, forUsers: {} })
})
