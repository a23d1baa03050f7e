import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { restaurants } from '#demo/world/catalogue/known'
import { startApp } from '../../../tests/startApp'

const at = (id: number) => `pages/restaurant/index?id=${id}`

it('a storefront has its own offers of the flash sale, which open with their details', async () => {
  const { button, screen, user } = await startApp({
    at: at(restaurants.cloudHill),
  })
  const buy = await button('Buy Now')
  expect(buy.closest('li')!.textContent).toContain('Chongqing noodles')
  expect(screen.queryByText('Duck rice 烧鸭饭')).toBeNull()
  await user.click(buy.closest('article')!.querySelector('img')!)
  await vi.waitFor(() => expect(location.hash).toMatch(/greatSales\/detail\?id=\d+&activeId=\d+&secKillStatu=2$/))
})

it("an offer that is sold out can't be bought in its shop", async () => {
  const demo = createDemo()
  demo.world.flashSales.leave(0)
  const { button } = await startApp({ at: at(restaurants.cloudHill), demo })
  expect(await button('Sold Out')).toHaveProperty('disabled', true)
})

it('a storefront without offers of its own leads to the flash sales', async () => {
  const demo = createDemo()
  const { fetch } = demo
  demo.fetch = async (input, init) =>
    String(input).includes('startSeckillFlag')
      ? Response.json({ code: 1, data: { startFlag: 'Y', productList: null } })
      : fetch(input, init)
  const { press } = await startApp({ at: at(restaurants.cloudHill), demo })
  await press('Flash Sales')
  await vi.waitFor(() => expect(location.hash).toBe('#/child/pages/greatSales/index'))
})

it.each([
  ['only leads to the flash sales before its own one begins', 104, 1],
  ['shows nothing of flash sales if it has none', restaurants.deliversItself, 0],
])('a storefront %s', async (_, id, ways) => {
  const { button, press, screen } = await startApp({ at: at(id) })
  await button(/^Shopping Cart/)
  await screen.findByRole('tab', { name: 'About' })
  await vi.waitFor(() => expect(screen.queryAllByRole('button', { name: 'Flash Sales' })).toHaveLength(ways))
  expect(screen.queryByText('Buy Now')).toBeNull()
  if (!ways) return
  await press('Flash Sales')
  await vi.waitFor(() => expect(location.hash).toBe('#/child/pages/greatSales/index'))
})
