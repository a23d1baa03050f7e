/*
 * Follows a dish bought in a flash sale from its purchase to its use, in the shop or in an order,
 * and checks which purchase lands in the cart. `startBuyer` makes the purchases in the demo world
 * before the app starts and returns their ids in `bought`, oldest first. Tests then open the
 * restaurant with `visit`, with or without a link's choice of an item, and compare `inCart` with
 * these ids. Some use up an item in the demo world to see how the cart reacts.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { pastPurchase } from '#demo/orders/made/buy'
import { fromFlashSale } from '#demo/orders/seed/wares'
import { dishes, people, restaurants } from '#demo/world/catalogue/known'
import { pause } from '@/kit/timing'
import { payInCash } from '../../../tests/payInCash'
import { startApp } from '../../../tests/startApp'

const { cloudHill } = restaurants

/** Lin Mei has bought greens of Cloud Hill so many times in a flash sale. */
async function startBuyer(times = 1) {
  const demo = createDemo()
  const { world } = demo
  const bought = Array.from(
    { length: times },
    () =>
      pastPurchase(world, people.linMei, fromFlashSale(world, cloudHill, dishes.plain, 5.8), world.clock.now()).record
        .orderTransactionId,
  )
  const app = await startApp({ demo })
  await app.signIn('91234567')
  await payInCash()
  const { useCart } = await import('@/app/carts')
  const { storefrontPage } = await import('@/restaurant/routes')
  // Carts of restaurants are found by "r" and the id; the checkout below is opened with the same
  // key.
  const cart = useCart(`r${cloudHill}`)
  return {
    ...app,
    bought,
    cart,
    // Ids are compared as texts, since `toEqual` tells 7 from '7'.
    inCart: () => cart.lines.value.map(({ seckillOrderId }) => String(seckillOrderId)),
    // Without `seckItem` the link has neither of the flash sale fields, as spreading `undefined
    // !== undefined`, which is false, adds nothing. `visit('null')` does send both, with the text
    // "null" as the item.
    visit: (seckItem?: string, id = cloudHill) =>
      void app.open(storefrontPage, { id, ...(seckItem !== undefined && { seckill: 'Y', seckItem }) }),
  }
}

it("an item from a flash sale is used in the shop with a code, or in an order, which doesn't charge it again", async () => {
  const {
    bought: [orderTransactionId],
    button,
    demo,
    open,
    press,
    screen,
  } = await startBuyer()
  const { orderSummaryPage } = await import('../routes')
  void open(orderSummaryPage, { orderTransactionId: orderTransactionId!, type: 'seckill' })
  await press('Use In Store')
  await screen.findByRole('img', { name: /QR/ })
  await press('Close')
  await press('Use Online')

  // The cart is open, and the restaurant wants more beside it.
  await button('Clear')
  await screen.findAllByText('Min S$20 to use')
  await press(/^Shopping Cart/)
  await press('One more: Mapo tofu 麻婆豆腐')
  await press('One more: Mapo tofu 麻婆豆腐')
  await press('Check out')
  await press('Submit')
  await press('Confirm')
  await screen.findByText('Order Summary')
  const [meal] = demo.world.orders.of(people.linMei)
  // Arrays must match in length, so the order has exactly two lines: the flash sale item first,
  // then one that may be anything.
  expect(meal!.record).toMatchObject({
    dishAmountBeforePromotion: 31.4,
    orderDishLists: [{ type: 'seckillProduct' }, {}],
  })

  const again = await startApp({
    at: `pages/order-detail/to-index?orderTransactionId=${orderTransactionId}&type=seckill`,
    demo,
  })
  // Waiting for this button makes sure that the page has loaded; otherwise "Use Online" could be
  // missing merely because nothing is there yet.
  await again.button('Invoice')
  expect(screen.queryByText('Use Online')).toBeNull()
})

it('an item that is said to be neither for the shop nor for orders is for orders', async () => {
  const {
    bought: [orderTransactionId],
    button,
    demo,
    open,
    screen,
  } = await startBuyer()
  const order = demo.world.orders.all.find(({ record }) => record.orderTransactionId === orderTransactionId)!
  // The purchase normally offers both ways, as the test above shows. Here the field is emptied in
  // the server's record before the page asks for it.
  Object.assign(order.record, { useType: undefined })
  const { orderSummaryPage } = await import('../routes')
  void open(orderSummaryPage, { orderTransactionId: orderTransactionId!, type: 'seckill' })
  await button('Use Online')
  expect(screen.queryByText('Use In Store')).toBeNull()
})

it("a notice says for three seconds that the user's latest flash sale item is in the cart", async () => {
  const { bought, inCart, screen, visit } = await startBuyer(2)
  // `setTimeout` stays real; only the countdown's interval and the date are moved by hand.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] })
  visit()
  await vi.waitFor(() => screen.getByText(/^The flash sale item Stir-fried kangkong has been added to your cart/))
  expect(inCart()).toEqual([bought[1]])
  // Two of the three seconds pass, which leaves "1 s"; the next 1000 ms take the notice away.
  vi.advanceTimersByTime(2000)
  await vi.waitFor(() => expect(screen.getByText(/^Closes in/).textContent).toContain('Closes in 1 s'))
  vi.advanceTimersByTime(1000)
  await vi.waitFor(() => expect(screen.queryByText(/^Closes in/)).toBeNull())
  vi.useRealTimers()
})

it.each<[string, (bought: string[]) => string, expected: 'first' | 'latest']>([
  ["can't be read", () => '{"id":', 'latest'],
  ['names nothing', () => 'null', 'latest'],
  ["names somebody else's item", () => '{"id":7}', 'latest'],
  ['names an item at a wrong price', ([first]) => `{"id":${first},"seckillPrice":0.01}`, 'first'],
])('a link that %s puts the right item into the cart', async (_, linkFor, expected) => {
  const { bought, cart, inCart, visit } = await startBuyer(2)
  visit(linkFor(bought))
  // The first three links give no usable id, so the latest purchase, `bought[1]`, is taken. The
  // last one has a valid id, which counts in spite of its price.
  await vi.waitFor(() => expect(inCart()).toEqual([bought[expected === 'first' ? 0 : 1]]))
  // The price is the 5.8 of the purchase, never the 0.01 that a link claims.
  expect(cart.lines.value[0]!.dishPrice).toBe(5.8)
})

it("the chosen item gets into the cart even if the list of the user's items is refused", async () => {
  const { bought, demo, inCart, visit } = await startBuyer(2)
  // With the list refused, the link is what still names the item. It names the first one, so
  // falling back to the latest would fail the test.
  demo.faults.set('listUserSeckillProductByCondition', { kind: 'refuse' })
  visit(`{"id":${bought[0]}}`)
  await vi.waitFor(() => expect(inCart()).toEqual([bought[0]]))
})

it('an item that was used elsewhere leaves the cart at the checkout, with the reason', async () => {
  const { cart, demo, open, screen, visit } = await startBuyer()
  visit()
  await vi.waitFor(() => expect(cart.lines.value).toHaveLength(1))
  // A stock of 0 means that the item is used up. This happens after the cart was filled, so only
  // the checkout can find out. Orders without a `flashDish` are passed over.
  for (const { flashDish } of demo.world.orders.all) if (flashDish) flashDish.goodsStock = 0
  const { checkoutPage } = await import('@/checkout/routes')
  void open(checkoutPage, { restaurant: `r${cloudHill}` })
  await screen.findByText('This flash sale item has been used')
  expect(cart.lines.value).toEqual([])
})

it('the item that the user chose stays in the cart when the restaurant opens again, as long as it can be used', async () => {
  const { bought, demo, inCart, visit } = await startBuyer(2)
  const [first, latest] = bought
  visit(`{"id":${first}}`)
  await vi.waitFor(() => expect(inCart()).toEqual([first]))
  // Counts how often the app has asked for the user's items, which tells when the second visit has
  // got that far.
  const questions = () => demo.calls.filter(({ path }) => path.endsWith('ProductByCondition')).length
  visit()
  await vi.waitFor(() => expect(questions()).toBe(2))
  // The cart is expected not to change, so there is nothing to wait for. The pause gives the app
  // time to act on the second reply, so that a wrong swap would show.
  await pause(50)
  expect(inCart()).toEqual([first])

  const order = demo.world.orders.all.find(({ record }) => record.orderTransactionId === first)!
  // Once the chosen item is used up, the next visit replaces it with the latest one instead of
  // leaving the cart empty.
  Object.assign((order as { flashDish?: object }).flashDish!, { goodsStock: 0 })
  visit()
  await vi.waitFor(() => expect(inCart()).toEqual([latest]))
})
