import { expect } from 'vitest'
import { restaurants } from '../../demo/world/catalogue/known.ts'
import { flow } from './flow.ts'
import { signInFromMe } from './signInFromMe.ts'

flow('a cart is filled, survives a reload, and is cleared', async ({ open, page, press, told }) => {
  const bar = page.getByRole('button', { name: /^Shopping Cart/ })
  const dish = (name: string) => page.locator('[data-dish]', { hasText: name })
  await open(`pages/restaurant/index?id=${restaurants.cloudHill}`)

  await dish('Stir-fried kangkong')
    .getByRole('button', { name: /^One more/ })
    .click()
  await told('Added successfully')
  await expect.poll(() => bar.textContent()).toContain('S$8.80')
  await bar.getByText('S$6.20').waitFor()

  await dish('Water-boiled fish').getByRole('button', { name: 'Choose' }).click()
  await press('Add to Cart')
  await told('Please Select Spice')
  await press('Medium')
  await press('One more: Bean sprouts')
  await press('Add to Cart')
  await expect.poll(() => bar.textContent()).toContain('S$33.10')
  await page.getByRole('button', { name: 'Check out' }).waitFor()

  await page.reload()
  await expect.poll(() => bar.textContent()).toContain('S$33.10')
  await bar.click()
  await page.getByText('Medium').waitFor()
  await press('Clear')
  await press('Confirm')
  await expect.poll(() => bar.textContent()).toContain('S$0')
  await page.reload()
  await expect.poll(() => bar.textContent()).toContain('S$0')
})

flow(
  'a menu begins on the first screen, however much the restaurant offers above it',
  async ({ front, open, page }) => {
    await open(`pages/restaurant/index?id=${restaurants.cloudHill}`)
    const bar = await front.getByRole('button', { name: /^Shopping Cart/ }).boundingBox()
    for (const offer of ['Flash Sales', 'Special Offers', 'Recommended']) await front.getByText(offer).waitFor()
    const second = await page.locator('[data-dish]').nth(1).getByRole('button').last().boundingBox()
    expect(second!.y).toBeLessThan(bar!.y)
  },
)

flow(
  "the options of a dish scroll above the phone's own strip, not through it",
  async ({ open, page, press }) => {
    await open(`pages/restaurant/index?id=${restaurants.cloudHill}`)
    await page.locator('[data-dish]', { hasText: 'Water-boiled fish' }).getByRole('button', { name: 'Choose' }).click()
    await press('Medium')
    const isEmpty = () => document.elementFromPoint(60, innerHeight - 10)!.matches('dialog > *')
    expect(await page.evaluate(isEmpty)).toBe(true)
  },
  { hasNotch: true },
)

flow('a user reads all reviews and reports one', async ({ open, page, press, told }) => {
  await open(`pages/restaurant/index?id=${restaurants.twentyThreeReviews}`)
  await page.getByRole('tab', { name: /^Reviews/ }).click()
  const end = page.locator('.reviews').getByText("It's the end")
  while (!(await end.isVisible())) await page.mouse.wheel(0, 2000)
  expect(await page.locator('.reviews > ul > li').count()).toBe(23)

  await page.getByRole('button', { name: 'Report' }).last().click()
  await page.getByText('Advertising').click()
  await press('Submit')
  await told('Submitted')
  await expect.poll(() => page.url()).toContain('pages/restaurant/index')
})

flow('a tap on a category scrolls the menu, and scrolling the menu marks its category', async ({ open, page }) => {
  await open(`pages/restaurant/index?id=${restaurants.fiveHundredDishes}`)
  const categories = page.locator('.menu nav')
  const current = () => categories.locator('[aria-current=true]').textContent()
  const heading = (name: string) => page.getByRole('heading', { name: new RegExp(`^${name} \\(`) })

  await categories.getByRole('button', { name: 'Tofu', exact: true }).click()
  await expect
    .poll(() => heading('Tofu').evaluate((element) => Math.round(element.getBoundingClientRect().top)))
    .toBeLessThan(130)
  expect(await current()).toBe('Tofu')

  await page.waitForTimeout(700)
  await heading('Duck').scrollIntoViewIfNeeded()
  await page.mouse.move(250, 500)
  await page.mouse.wheel(0, 600)
  await expect.poll(current).toBe('Duck')

  const top = () => categories.evaluate((element) => element.getBoundingClientRect().top)
  const topBefore = await top()
  const body = page.locator('.page:not([inert]) .page-body')
  /** The page grows while its last dishes get their real heights. */
  const isAtEnd = () =>
    body.evaluate((element) => {
      const height = element.scrollHeight
      const wasAtEnd = element.scrollTop + element.clientHeight >= height - 1
      element.scrollTop = height
      return wasAtEnd
    })
  await expect.poll(async () => (await isAtEnd()) && current()).toBe('Pumpkin')
  expect(await top()).toBeCloseTo(topBefore, 0)

  await body.evaluate((element) => {
    element.scrollTop = 0
  })
  await expect.poll(current).toBe('Chicken')
})

flow('a dish from a flash sale is in the cart until the user removes it', async (walk) => {
  const { open, page, press, tap } = walk
  const bar = page.getByRole('button', { name: /^Shopping Cart/ })
  await press('Me')
  await signInFromMe(walk, 'Lin Mei', '91234567')
  await open(`pages/restaurant/index?id=${restaurants.deliversItself}`)
  await press('Close')
  await tap(bar)
  await press('One less: Vegetarian laksa')
  await expect.poll(() => bar.textContent()).toContain('S$0')

  await page.reload()
  await page.waitForLoadState('networkidle')
  expect(await bar.textContent()).toContain('S$0')
})
