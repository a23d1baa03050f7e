import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { bothOf } from '#demo/server/language'
import { chinatownArea, goods, mallShops, restaurants } from '#demo/world/catalogue/known'
import type { DealsDish } from '@/restaurant/services'
import { changeAnswer } from '../../../tests/changeAnswer'
import { returnToApp } from '../../../tests/returnToApp'
import { reloadApp, startApp } from '../../../tests/startApp'
import type { MallGoods } from '../services'

const openPage = async (at: string, demo = createDemo()) => {
  const app = await startApp({ at, demo })
  const { useCart } = await import('@/app/carts')
  return { ...app, cartOf: (cartKey: string) => useCart(cartKey).lines.value }
}

it('no more can be ordered than there is of the chosen size, at its price with tax', async () => {
  const demo = createDemo()
  changeAnswer<MallGoods>(demo, 'goods/detail', ({ goodsSpecsList, ...one }) => ({
    ...one,
    goodsSpecsList: goodsSpecsList.map((spec) => ({ ...spec, goodsPriceWithTax: 25 })),
  }))
  const { cartOf, press, screen } = await openPage(`child/pages/shop/detail?id=${goods.sizes}`, demo)
  await press('Add to Cart')
  await press('Large')
  for (let more = 0; more < 3; more++) await press(/^One more/)
  await screen.findByText('Insufficient!')
  await press('Confirm')
  await screen.findByText('Added successfully')
  expect(cartOf(`s${mallShops.thirdDrawer}`)).toMatchObject([
    { dishId: goods.sizes, dishExtra: 'Large', dishPrice: 25, dishCount: 3, deliveryArea: 'SG' },
  ])

  await press('Add to Cart')
  await press('Confirm')
  await screen.findByText('Insufficient!')
  expect(cartOf(`s${mallShops.thirdDrawer}`)).toMatchObject([{ dishCount: 3 }])
})

it('99 can be added at once, however many there are', async () => {
  const demo = createDemo()
  for (const size of demo.world.catalogue.dish(mallShops.thirdDrawer, goods.sizes)!.detailList!) size.goodsStock = 200
  const { button, press, screen } = await openPage(`child/pages/shop/share?goodsId=${goods.sizes}`, demo)
  await press('Add to Cart')
  const plus = await button(/^One more/)
  for (let more = 1; more < 99; more++) plus.click()
  expect(screen.queryByText('At most 99')).toBeNull()
  plus.click()
  await screen.findByText('At most 99')
})

it('the chosen size stays when there is more of another one', async () => {
  const demo = createDemo()
  const { press, screen } = await openPage(`child/pages/shop/detail?id=${goods.sizes}`, demo)
  await press('Add to Cart')
  await press('Large')
  const [small] = demo.world.catalogue.dish(mallShops.thirdDrawer, goods.sizes)!.detailList!
  small!.goodsStock = 1
  returnToApp()
  await vi.waitFor(() =>
    expect(
      screen.getAllByRole('button', { name: /^(Small|Large)/ }).map(({ textContent }) => textContent.trim()),
    ).toEqual(['Large', 'Small']),
  )
  screen.getByRole('button', { name: 'Large', pressed: true })
})

it('who has added goods goes on in the shop, unless they go on with the goods', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })
  const { button, press, screen } = await openPage(`child/pages/shop/shop?id=${mallShops.thirdDrawer}`)
  await press(/^One more: Bamboo steamer/)
  const add = async () => {
    await press('Add to Cart')
    await press('Confirm')
    await screen.findByText('Added successfully')
  }
  await add()
  await press('Share')
  await vi.advanceTimersByTimeAsync(1500)
  await press('Cancel')
  await button('Add to Cart')

  await add()
  await vi.advanceTimersByTimeAsync(1500)
  await button(/^One more: Bamboo steamer/)
})

it.each([
  ['for another country', goods.ticket],
  ["for Mother's Day", goods.toChina],
])('goods %s replace those in the cart only if the user agrees', async (_, before) => {
  const { cartOf, open, press, screen } = await openPage(`child/pages/shop/detail?id=${before}`)
  const { campaignGoodsPage } = await import('../routes')
  const cartKey = `s${mallShops.teaLadder}`
  await press('Add to Cart')
  await vi.waitFor(() => expect(cartOf(cartKey)).toHaveLength(1))

  void open(campaignGoodsPage, { id: goods.toChina, mothersday: '{"area":"CN"}' })
  await vi.waitFor(() => expect(location.hash).toContain('mothersday'))
  await press('Add to Cart')
  await press('Return')
  expect(cartOf(cartKey)).toMatchObject([{ dishId: before }])
  expect(cartOf(cartKey)[0]!.mothersday).toBeUndefined()
  await press('Add to Cart')
  await press('Confirm')
  await vi.waitFor(() =>
    expect(cartOf(cartKey)).toMatchObject([
      { dishId: goods.toChina, mothersday: true, area: 'CN', deliveryArea: 'CN' },
    ]),
  )
  await screen.findByText('Added successfully')
})

it('goods go where their shop sends them, also while the user is in another country', async () => {
  const demo = createDemo()
  const { open, press, screen } = await startApp({ demo })
  const { usePlace } = await import('@/app/place')
  usePlace().set({ countryCode: 'MY', city: 'Kuala Lumpur' })
  const { goodsDetailPage } = await import('../routes')
  void open(goodsDetailPage, { id: goods.toChina })
  await press('Add to Cart')
  await screen.findByText('Added successfully')
  const { useCart } = await import('@/app/carts')
  expect(useCart(`s${mallShops.teaLadder}`).lines.value).toMatchObject([{ deliveryArea: 'CN' }])
  expect(usePlace().countryCode).toBe('MY')
})

it('a size of a deal can be ordered, at the price that was reduced for it', async () => {
  const demo = createDemo()
  // The services may tell the sizes by their names alone, and write prices as texts.
  changeAnswer<DealsDish>(demo, 'shop/dish/detail', ({ detailList = [], ...dish }) => ({
    ...dish,
    detailList: detailList.map(({ specId, dishPrice, ...size }) => ({ ...size, dishPrice: String(dishPrice) })),
  }))
  const { button, cartOf, press, screen } = await openPage(`pages/restaurant/index?id=${restaurants.deal}`, demo)
  await press(/^Sweet soups for a full moon/)
  await button('Add to Cart')
  expect(screen.getAllByText('S$28.80')[0]!.tagName).toBe('S')
  await press('Add to Cart')
  await press('Eight bowls')
  await press('Confirm')
  await screen.findByText('Added successfully')
  const { checkStock } = await import('@/checkout/order/services')
  const reply = await checkStock({ goodsList: cartOf(`r${restaurants.deal}`) })
  expect(reply).toMatchObject({ data: { goodsList: [{ isOnSale: 'Y', dishPrice: 42.8, dishCount: 1 }] } })
})

it('after a reload a deal still gets into the cart of the food street where the user found it', async () => {
  const demo = createDemo()
  const [dish] = demo.world.catalogue.byId(restaurants.lanternLane)!.menu.flatMap(({ dishList }) => dishList)
  Object.assign(dish!, { isKelmoGoods: 'Y', detailList: undefined, items: undefined })
  const at = `pages/restaurant/index?id=${restaurants.lanternLane}&combineId=${chinatownArea}`
  const { button, press } = await openPage(at, demo)
  await press(bothOf(dish!.dishName))
  await button('Add to Cart')

  const again = await reloadApp(demo)
  await again.press('Add to Cart')
  await again.screen.findByText('Added successfully')
  const { useCart } = await import('@/app/carts')
  expect(useCart(`a${chinatownArea}`).lines.value).toMatchObject([{ dishId: dish!.dishId }])
})

it('a shared dish of the deals programme gets into the cart of its restaurant, to which the way back leads', async () => {
  const demo = createDemo()
  const { record, menu } = demo.world.catalogue.byId(restaurants.cloudHill)!
  const dish = menu.flatMap(({ dishList }) => dishList).find(({ detailList, items }) => !detailList && !items)!
  const { back, cartOf, press } = await openPage(
    `child/pages/shop/share?dishId=${dish.dishId}&rid=${record.restaurantId}`,
    demo,
  )
  await press('Add to Cart')
  await vi.waitFor(() =>
    expect(cartOf(`r${record.restaurantId}`)).toMatchObject([{ dishId: dish.dishId, type: 'live-dish', dishCount: 1 }]),
  )
  await back()
  await vi.waitFor(() => expect(location.hash).toContain('pages/restaurant/index'))
})

it.each([
  ['https://elsewhere.net/film.mp4', false],
  ['../guideVisit/?url=https://elsewhere.net/film.mp4', false],
  ['http://localhost/pictures/films/tea.mp4', true],
])('a link to the film %s plays it: %s', async (url, plays) => {
  const at = `child/pages/shop/video?name=Win+S$500&url=${encodeURIComponent(url)}`
  const { screen } = await openPage(at)
  await (plays ? screen.findByLabelText(/^Win/, { selector: 'video' }) : screen.findByText(/^This page/))
  expect(document.querySelectorAll('video')).toHaveLength(plays ? 1 : 0)
})
