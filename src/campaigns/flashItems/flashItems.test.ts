import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { takeAtCounter } from '#demo/orders/flashDishes'
import { pastPurchase } from '#demo/orders/made/buy'
import { fromFlashSale } from '#demo/orders/seed/wares'
import { atLunch, dishes, people, restaurants } from '#demo/world/catalogue/known'
import { pause } from '@/kit/timing'
import { startApp } from '../../../tests/startApp'

const { cloudHill } = restaurants
const HOUR = 3_600_000

/** Lin Mei has two servings of laksa left, has used greens, and has just bought greens again. */
async function start(more: Partial<Parameters<typeof pastPurchase>[2]> = {}) {
  const demo = createDemo()
  const { world } = demo
  const { record } = pastPurchase(
    world,
    people.linMei,
    { ...fromFlashSale(world, cloudHill, dishes.plain, 5.8), ...more },
    world.clock.now(),
  )
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { myFlashItemsPage } = await import('../routes')
  const cards = () => app.screen.queryAllByRole('article').map(({ textContent }) => textContent)
  return {
    ...app,
    code: record.orderTransactionId,
    show: () => void app.open(myFlashItemsPage),
    cards,
    async choose(name: RegExp) {
      await app.user.click(await app.screen.findByRole('tab', { name }))
      return cards()
    },
  }
}

it('the items are counted and listed by what became of them', async () => {
  const { choose, demo, show } = await start({ until: new Date(atLunch).getTime() - HOUR })
  const laksa = demo.world.orders.all.find(({ flashDish }) => flashDish?.goodsStock === 2)!
  laksa.flashDish!.goodsStock = 1
  show()
  expect(await choose(/^1 To be Used/)).toEqual([expect.stringMatching(/laksa.*Use Now/)])
  expect(await choose(/^1 Used/)).toEqual([expect.stringMatching(/^Used.*kangkong/)])
  expect(await choose(/^1 Expired/)).toEqual([expect.stringMatching(/^Expired.*kangkong/)])
  expect(await choose(/^3 All/)).toHaveLength(3)
})

it('in another country, the items keep the currency in which they were bought', async () => {
  const { screen, show } = await start()
  const { usePlace } = await import('@/app/place')
  usePlace().$patch({ countryCode: 'MY' })
  show()
  await screen.findAllByText(/^Stir-fried kangkong/)
  expect(document.body.textContent).toContain('S$5.80')
  expect(document.body.textContent).not.toContain('RM')
})

it('the counter takes the code, and all pages know it at once', async () => {
  const { code, demo, press, screen, show, user } = await start()
  show()
  await press(/^Stir-fried kangkong/)
  await press('Use In Store')
  await screen.findByAltText('Show QR Code')
  screen.getByText(code)
  // The services may be busy when they are asked what became of it.
  const services = ['listUserSeckillProductByCondition', 'selectByTransId']
  for (const path of services) demo.faults.set(path, { kind: 'refuse' })
  demo.sockets.push(people.linMei)
  await pause(50)
  screen.getByAltText('Show QR Code')
  demo.faults.clear()
  takeAtCounter(demo.world, code)
  await vi.waitFor(() => expect(screen.queryByAltText('Show QR Code')).toBeNull())
  // The code lies over the item.
  await user.click(screen.getAllByRole('button', { name: 'Close' }).at(-1)!)
  await screen.findByText(/^Used: Offline/)
  expect(screen.queryByRole('button', { name: /^Use (In|On)/ })).toBeNull()
  await press('Close')
  await screen.findByRole('tab', { name: '2 To be Used' })
})

it('an item that the counter takes leaves an open checkout, with the reason', async () => {
  const { button, code, demo, open, press, screen, show } = await start()
  show()
  await press(/^Stir-fried kangkong/)
  await press('Use Online')
  await button('Clear')
  const { checkoutPage } = await import('@/checkout/routes')
  void open(checkoutPage, { restaurant: `r${cloudHill}` })
  await vi.waitFor(() => expect(demo.calls.some(({ path }) => path.endsWith('deliveryfee/V2'))).toBe(true))
  takeAtCounter(demo.world, code)
  await screen.findByText('This flash sale item has been used')
  const { useCart } = await import('@/app/carts')
  expect(useCart(`r${cloudHill}`).lines.value).toEqual([])
})

it.each([
  ['online', ['Use Online']],
  ['offline', ['Use In Store']],
  ['all', ['Use In Store', 'Use Online']],
] as const)('an item for use "%s" offers %j', async (useType, names) => {
  const { press, screen, show } = await start({ useType })
  show()
  await press(/^Stir-fried kangkong/)
  await screen.findByText(/^It will expire on 4 Apr 2025/)
  expect(screen.getAllByRole('button', { name: /^Use (In|On)/ }).map(({ textContent }) => textContent?.trim())).toEqual(
    names,
  )
})

it('an item is ordered with its options in its restaurant', async () => {
  const mild = { itemId: 7, itemName: '微辣', itemNameEn: 'Mild' }
  const itemValue = JSON.stringify([{ itemType: '辣度', itemTypeEn: 'Spice', itemList: [mild] }])
  const { button, press, screen, show } = await start({ itemValue })
  show()
  await press(/^Stir-fried kangkong/)
  await screen.findByText('Mild')
  await press('Use Online')
  await button('Clear')
  expect(location.hash).toContain(`restaurant/index?id=${cloudHill}`)
  await screen.findByText(/Mild/)
})

it('a failure is not told as an empty list, and an empty list leads to the sales', async () => {
  const { button, demo, press, screen, show } = await start()
  demo.faults.set('listUserSeckillProductByCondition', { kind: 'fail' })
  show()
  await button('Refresh')
  expect(screen.queryByText(/haven't grabbed/)).toBeNull()
  for (const order of demo.world.orders.all) delete order.flashDish
  demo.faults.clear()
  await press('Refresh')
  await screen.findByText(/^For the flash sale items you haven't grabbed/)
  await press('Get more Flash Sale Items')
  await vi.waitFor(() => expect(location.hash).toContain('child/pages/greatSales/index'))
})
