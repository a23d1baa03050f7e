/*
 * Runs orders from a food street through the whole app and checks both the screen and the calls
 * that the demo services recorded. `start` opens a page, signs in and arranges cash before a test
 * goes on, and its `bodyOf` reads what was sent to a path.
 */
import { expect, it, vi } from 'vitest'
import { harbourArea, restaurants } from '#demo/world/catalogue/known'
import { dishLine, recordOf } from '../../../tests/dishLine'
import { payInCash } from '../../../tests/payInCash'
import { startApp } from '../../../tests/startApp'

const street = 'pages/combine/index'

async function start(at: string) {
  const app = await startApp({ at })
  await app.signIn('91234567')
  await payInCash()
  // The last matching call counts, as a path may be called repeatedly. A path that was never
  // called throws here and fails the test.
  const bodyOf = (path: string) => app.demo.calls.findLast((call) => call.path.endsWith(path))!.body
  return { ...app, bodyOf }
}

it('orders from two restaurants at once', async () => {
  const { back, bodyOf, demo, press, screen } = await start(street)
  for (const [restaurant, dish] of [
    ['Old Oven', 'Honey barbecue pork'],
    ['Little Harbour', 'Plain congee'],
  ]) {
    await press(new RegExp(`^${restaurant}`))
    await press(new RegExp(`^One more: ${dish}`))
    await back()
  }
  await press('Check out')
  await screen.findByRole('heading', { name: 'Chinatown' })
  await press('Submit')
  await press('Confirm')
  await screen.findByText('Order Summary')

  const ofBoth = [restaurants.oldOven, restaurants.littleHarbour].map(String)
  expect(bodyOf('order/deliverytime')).toMatchObject({ restaurants: ofBoth })
  // The question for times leaves the delivery type out, while the one for the fee sends it empty.
  expect(bodyOf('order/deliverytime')).not.toHaveProperty('deliveryType')
  expect(bodyOf('order/deliveryfee/V2')).toMatchObject({ restaurants: ofBoth, deliveryType: '' })
  expect(bodyOf('order/submit')).toMatchObject({ orderDishLists: [{ isCombine: true }, { isCombine: true }] })
  // Two restaurants still make a single order.
  expect(demo.world.orders.current(10_001)).toHaveLength(1)
})

it('shows the restaurants of one cuisine', async () => {
  const { button, press, screen } = await start(street)
  // Lantern Lane has to be seen first, or its absence after the filter would prove nothing.
  await button(/^Lantern Lane/)
  await press('Roast meats')
  await vi.waitFor(() => expect(screen.queryByText(/^Lantern Lane/)).toBeNull())
  await button(/^Old Oven/)
})

it('knows the minimum of an area when only its checkout was opened, and leads back there for more', async () => {
  const { button, demo, open, press, screen } = await start('')
  const { cartKeyOf, useCart } = await import('@/app/carts')
  const { foodStreetCheckoutPage } = await import('../routes')
  const restaurant = cartKeyOf({ areaId: harbourArea })
  // 15 at one, 9.60 at the other.
  for (const [id, ...names] of [
    [restaurants.neverCloses, 'Scallion oil noodles', 'Smashed cucumber', 'Soy milk'],
    [restaurants.deskLunch, 'Pumpkin soup', 'Pumpkin soup'],
  ] as const) {
    const record = recordOf(demo, id)
    for (const name of names) useCart(restaurant).add(dishLine(demo, id, name), record)
  }
  // The cart was filled directly, so the street's own page hasn't been opened and the checkout
  // must find the minimum itself. 15 and 9.60 make 24.60, which is 0.40 short of 25.
  void open(foodStreetCheckoutPage, { restaurant })
  await screen.findByText('S$0.40 more to go')
  await screen.findByText("Your total hasn't reached the minimum order")
  await press('Add more')
  await button(/^Shopping Cart.*S\$24\.60/)
})
