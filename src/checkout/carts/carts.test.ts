/*
 * Tests the page that lists a user's carts, with the whole app running on a demo server. openCarts
 * signs in, fills the carts on the device, opens the page and returns helpers that read the carts
 * back, while the page has the lines checked by the services. The tests prepare the demo's
 * catalogue or replace the answer to that check, then look at which lines stay, which become
 * invalid and which carts can go to checkout.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { bothOf } from '#demo/server/language'
import { dishes, restaurants } from '#demo/world/catalogue/known'
import type { CartItem } from '@/app/carts'
import { withResolvers } from '@/kit/withResolvers'
import { dishLine, recordOf } from '../../../tests/dishLine'
import { startApp } from '../../../tests/startApp'

const validation = 'shopcart/validate'
const { cloudHill } = restaurants
/**
 * A specId here is the dish's id times ten plus the position of the size: 0 is Regular, 1 is
 * Large, the same position as in detailList.
 */
const large = { specId: dishes.sizes * 10 + 1, dishExtra: 'Large' }

type Line = [restaurantId: number, dishId: number, more?: Partial<CartItem>]

/** Opens the page for Lin Mei, with these lines in her carts. */
async function openCarts(lines: Line[], demo = createDemo()) {
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { useCart, useCarts } = await import('@/app/carts')
  const { usePlace } = await import('@/app/place')
  const { cartsPage } = await import('../routes')
  usePlace().set({ countryCode: 'SG', city: 'Singapore' })
  for (const [id, dishId, more] of lines) {
    useCart(`r${id}`).add(dishLine(demo, id, dishId, more), recordOf(demo, id))
  }
  void app.open(cartsPage)
  return {
    ...app,
    cart: useCart(`r${cloudHill}`),
    /** What is left in the carts, the oldest first. */
    left: () =>
      Object.values(useCarts().here).flatMap(({ shopcartData }) =>
        shopcartData.map(({ dishId, dishExtra, dishCount }) =>
          [dishId, dishExtra, dishCount].filter(Boolean).join(' '),
        ),
      ),
  }
}

it("moves lines that can't be ordered any more to a list, which stays until it is cleared", async () => {
  const demo = createDemo()
  // Just the second size runs out, so the Regular line of the same dish has to survive the check.
  demo.world.catalogue.dish(cloudHill, dishes.sizes)!.detailList![1]!.goodsStock = 0
  const { left, press, screen } = await openCarts(
    [
      [cloudHill, dishes.sizes, { specId: dishes.sizes * 10, dishExtra: 'Regular' }],
      [cloudHill, dishes.sizes, large],
      [cloudHill, dishes.soldOut],
      [restaurants.takenOff, 118_000],
    ],
    demo,
  )
  await screen.findByText('3 Invalid Item')
  expect(left()).toEqual([`${dishes.sizes} Regular 1`])

  // The refused lines have left the carts by now, so another check couldn't find them. That the
  // list is still there after a second start shows that it was kept.
  await startApp({ at: 'pages/shopcart/shopcart', demo })
  await press('Remove Invalid items')
  expect(screen.getAllByText('Sold out')).toHaveLength(2)
  await press('Confirm')
  await vi.waitFor(() => expect(screen.queryByText('Sold out')).toBeNull())
})

// A refusal names a dish, and both lines are of the same one. refusedLines has to pass over the
// line that the answer lists as valid, or the dish at its usual price would go as well.
it('keeps a dish at its usual price when the same dish from a flash sale is used up', async () => {
  const { left, screen } = await openCarts([
    [cloudHill, dishes.plain, { dishCount: 2 }],
    [cloudHill, dishes.plain, { type: 'seckillProduct', seckillOrderId: 7 }],
  ])
  await screen.findByText('1 Invalid Item')
  expect(left()).toEqual([`${dishes.plain} 2`])
})

it('keeps lines that the answer leaves out, and changes that were made during the check', async () => {
  const demo = createDemo()
  const { fetch } = demo
  // Holds the answer back until the test resolves it, so that the cart can be changed while the
  // check is under way.
  const checking = withResolvers<void>()
  demo.fetch = async (input, init) => {
    if (!String(input).includes(validation)) return fetch(input, init)
    await checking.promise
    // The plain dish is in neither list of this answer. That is no refusal, so its line has to
    // stay.
    const refused = [dishes.soldOut, dishes.fromTwo].map((dishId) => ({ dishId, dishName: `Dish ${dishId}` }))
    return Response.json({ code: 1, data: { unAvailableList: [{ shopCart: refused }] } })
  }
  const { cart, left, screen } = await openCarts(
    [
      [cloudHill, dishes.plain],
      [cloudHill, dishes.soldOut],
      [cloudHill, dishes.fromTwo],
    ],
    demo,
  )
  await screen.findByText('Checking your carts...')
  cart.raise(cart.lines.value[0]!)
  // This dish is refused too, but its line is gone before the answer arrives, so the page counts
  // one invalid item and not two.
  cart.remove([cart.lines.value[2]!])
  checking.resolve()
  await screen.findByText('1 Invalid Item')
  expect(left()).toEqual([`${dishes.plain} 2`])
})

it('deletes the ticked lines, and no other line of the same dish', async () => {
  const { field, left, press, screen, user } = await openCarts([
    [cloudHill, dishes.sizes, { specId: dishes.sizes * 10, dishExtra: 'Regular' }],
    [cloudHill, dishes.sizes, large],
    [restaurants.neverCloses, 122_000],
  ])
  await press('Edit')
  await press('Delete')
  await screen.findByText('Nothing is selected')

  const shop = await field('Cloud Hill Kitchen 云山小馆')
  const [, second] = screen.getAllByRole('checkbox', { name: /Dandan/ })
  // Ticking the shop ticks all its lines. Taking the tick off the second one leaves the Regular
  // size alone selected, and the shop's own box must no longer be ticked.
  await user.click(shop)
  await user.click(second!)
  expect(shop.checked).toBe(false)
  await press('Delete')
  await screen.findByText('Delete what is selected (1)?')
  await press('Confirm')
  await vi.waitFor(() => expect(left()).toEqual([`${dishes.sizes} Large 1`, '122000 1']))
})

it('opens the checkout of a cart that reaches the minimum order', async () => {
  const { button, cart, press, screen } = await openCarts([
    [restaurants.closed, 111_000, { dishCount: 9 }],
    [cloudHill, dishes.plain],
  ])
  // The closed restaurant's button has another label, so "Check out" below can only mean the other
  // cart.
  expect(await button('Closed')).toHaveProperty('disabled', true)
  await press('Check out')
  await screen.findByText(/more than S\$15/)
  // One dish stays below the minimum, and a second one lifts the cart over it.
  cart.raise(cart.lines.value[0]!)
  await press('Check out')
  await vi.waitFor(() => expect(location.hash).toContain('pages/shopcart/index?restaurant=r101'))
})

it('opens the checkout of any cart that is picked up', async () => {
  const demo = createDemo()
  // With a minimum of 20 set, the single dish still has to get to the checkout, as this restaurant
  // offers pick-up only.
  demo.world.catalogue.byId(restaurants.pickUpOnly)!.record.minOrderAmount = 20
  const { press } = await openCarts([[restaurants.pickUpOnly, 108_007]], demo)
  await press('Check out')
  await vi.waitFor(() => expect(location.hash).toContain('pages/shopcart/index?restaurant=r108'))
})

it('names dishes in the present language, whatever it was when they were chosen', async () => {
  const { cart, demo, press, screen } = await openCarts([[cloudHill, dishes.plain, { dishName: '菜', dishCount: 2 }]])
  const { dishName } = demo.world.catalogue.dish(cloudHill, dishes.plain)!
  await screen.findByText(bothOf(dishName))
  await press('Check out')
  // The page translates the name for display only. The stored line gets its new name when the
  // checkout checks the cart and finds that the name differs.
  await vi.waitFor(() => expect(cart.lines.value).toMatchObject([{ dishName: bothOf(dishName) }]))
})
