import { expect } from 'vitest'
import { mallShops } from '../../demo/world/catalogue/known.ts'
import { flow } from './flow.ts'

flow('a shop with thousands of goods loads them as the user comes to them', async ({ open, page }) => {
  const asked: string[] = []
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url())
    if (pathname.endsWith('goods/category/content')) asked.push(searchParams.get('goodsCategoryId')!)
  })
  const current = () => page.locator('[aria-selected=true]').textContent()
  const goods = page.locator('.page:not([inert]) article')
  const heading = (name: string) => page.getByRole('heading', { name, exact: true })
  const top = (name: string) => heading(name).evaluate((element) => Math.round(element.getBoundingClientRect().top))
  const bar = () => page.getByRole('tablist').evaluate((element) => Math.round(element.getBoundingClientRect().bottom))

  await open(`child/pages/shop/shop?id=${mallShops.threeThousandGoods}`)
  await goods.first().waitFor()
  expect(asked).toEqual([])

  await page.getByRole('tab', { name: 'Rice and flour' }).click()
  await goods.filter({ hasText: 'jasmine rice' }).first().waitFor()
  await expect.poll(async () => (await top('Rice and flour')) - (await bar())).toBeLessThan(16)
  expect(await current()).toContain('Rice and flour')
  // Those nearby load, too, and on a busy machine some more while the first ones take their place. All would be twenty.
  expect(asked.length).toBeLessThan(10)

  // The highlight follows the user.
  await page.mouse.move(200, 400)
  await heading('Beans').scrollIntoViewIfNeeded()
  await expect
    .poll(async () => {
      await page.mouse.wheel(0, 200)
      return current()
    })
    .toContain('Beans')
  expect(await goods.count()).toBeLessThan(600)
})
