import { expect } from 'vitest'
import { onHomeTab } from '../../demo/world/catalogue/known.ts'
import { patience } from '../patience.ts'
import { flow } from './flow.ts'

flow("a dish with options from home's endless list gets into its restaurant's cart", async ({ front, page, press }) => {
  const dishes = front.locator('section').filter({ has: page.getByRole('heading', { name: 'Popular Dishes' }) })
  await expect
    .poll(
      async () => {
        await front.locator('.page-body').evaluate((body) => {
          body.scrollTop = body.scrollHeight
        })
        return dishes.getByRole('article').count()
      },
      { timeout: 2 * patience },
    )
    .toBeGreaterThanOrEqual(100)

  await press(`One more: ${onHomeTab.dishes.withOptions}`)
  const options = page.getByRole('dialog').locator('.choices')
  await options.first().waitFor()
  for (const group of await options.all()) await group.getByRole('button').first().click()
  await press('Add to Cart')

  await expect.poll(() => page.url()).toContain('pages/restaurant/index')
  await front.getByRole('button', { name: /^Shopping Cart \(1\)/ }).waitFor()
  await front
    .locator('[data-dish]', { hasText: onHomeTab.dishes.withOptions })
    .getByText('1', { exact: true })
    .waitFor()
})

flow(
  'without network, home shows what it showed last',
  async ({ front, page }) => {
    await front.getByText(onHomeTab.goods).waitFor()
    await page.evaluate(async () => {
      await navigator.serviceWorker.ready
    })
    await page.context().setOffline(true)
    await page.reload()
    await front.getByText(onHomeTab.goods).waitFor()
    // Chromium tells a page that was loaded without network only about later changes.
    for (const isOffline of [false, true]) await page.context().setOffline(isOffline)
    await front.getByText(/^No network/).waitFor()
    await page.context().setOffline(false)
    await front.getByText(/^No network/).waitFor({ state: 'hidden' })
  },
  { installs: true },
)

flow('a mouse can drag a row, and opens nothing by that', async ({ page }) => {
  const desktop = await page
    .context()
    .browser()!
    .newPage({ viewport: { width: 1280, height: 800 } })
  await desktop.goto(page.url())
  const row = desktop.locator('ul.cards').first()
  await row.hover({ position: { x: 350, y: 50 } })
  await desktop.mouse.down()
  await desktop.mouse.move(500, 300, { steps: 5 })
  await desktop.mouse.up()
  expect(await row.evaluate(({ scrollLeft }) => scrollLeft)).toBeGreaterThan(100)
  await desktop.waitForTimeout(300)
  expect(desktop.url()).toBe(page.url())
  await desktop.context().close()
})

flow("home's first screen needs only the first texts", async ({ front, page }) => {
  await page.route(/\/rest-[^/]+\.js$/, () => undefined)
  await page.reload()
  await front.getByText(onHomeTab.goods).waitFor()
})

flow(
  'a list of restaurants is as it was when the user returns, and keeps its filter after a reload',
  async ({ front, page, press }) => {
    await press('All')
    await press('Sales')
    const cards = front.getByRole('article')
    await cards
      .first()
      .getByText(/^Cloud Hill/)
      .waitFor()
    const scrollTop = () => front.locator('.page-body').evaluate(({ scrollTop }) => scrollTop)
    await cards.nth(12).hover()
    const topBefore = await scrollTop()
    expect(topBefore).toBeGreaterThan(500)
    await cards.nth(12).click()
    await expect.poll(() => page.url()).toContain('pages/restaurant/index?id=')
    await press('Back')
    await expect.poll(scrollTop).toBe(topBefore)

    await page.reload()
    await front.getByRole('button', { name: 'Sales', pressed: true }).waitFor()
  },
)
