/*
 * Opens a storefront with an earlier order handed to it, and checks what ends up in the cart and
 * on the screen. `orderAgain` signs in, puts a dish into the cart if asked, builds the order from
 * the demo's own menu and opens the page. The tests then go on with the helpers it returns, and
 * take the expected prices from that same menu.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { inLanguage } from '#demo/server/language'
import { dishes, restaurants } from '#demo/world/catalogue/known'
import type { CartItem } from '@/app/carts'
import { dishLine, recordOf } from '../../../tests/dishLine'
import { startApp } from '../../../tests/startApp'

/** Orders three dishes again at their storefront, where the cart may already contain a dish. */
async function orderAgain({
  id = restaurants.cloudHill as number,
  inCart: dishInCart = 0,
  more = {} as Partial<CartItem>,
} = {}) {
  const demo = createDemo()
  const app = await startApp({ demo })
  await app.signIn('91234567')
  const { useCart } = await import('@/app/carts')
  const { storefrontPage } = await import('../routes')
  const { menu } = demo.world.catalogue.byId(id)!
  const cart = useCart(`r${id}`)
  if (dishInCart) cart.add(dishLine(demo, id, dishInCart, more), recordOf(demo, id))

  // Dishes with sizes, extras or a stock count are left out, so that both can be ordered again
  // twice without a choice or a shortage.
  const plain = menu
    .flatMap(({ dishList }) => dishList)
    .filter(({ detailList, goodsStock, items }) => !detailList && !items && goodsStock === undefined)
    .slice(0, 2)
  // The soup is added by hand as the dish that the menu lacks. The price of 1 stands for the
  // earlier order and must not reach the cart.
  const again = [...inLanguage(plain, 'en'), { dishId: 1, dishName: 'Winter soup' }].map(
    ({ dishId, dishName }, orderDishId) => ({
      orderDishId,
      dishId,
      dishName,
      dishPrice: 1,
      dishCount: 2,
      dishThumbs: '',
      dishExtra: '',
      dishSpecs: [],
      dishItems: [],
      restaurantId: id,
      restaurantName: '',
    }),
  )
  const open = () => app.open(storefrontPage, { id }, { again })
  // Not awaited: the tests wait for what appears on the screen instead.
  void open()
  const inCart = () => cart.lines.value.map(({ dishId, dishCount, dishPrice }) => [dishId, dishCount, dishPrice])
  return { ...app, demo, inCart, open, expected: plain.map(({ dishId, dishPrice }) => [dishId, 2, dishPrice]) }
}

it("the cart is filled at today's prices, and missing dishes are listed", async () => {
  const { back, button, expected, inCart, press, screen } = await orderAgain()
  await screen.findByText('Winter soup')
  screen.getByText('Unavailable')
  expect(inCart()).toEqual(expected)
  await press('Confirm')
  await button('Clear')

  // The cart isn't filled again when the user comes back to the page.
  await press(/^One less/)
  const { openAddress } = await import('@/kit/pages')
  void openAddress('/pages/nowhere')
  await screen.findByText("This page doesn't exist.")
  await back()
  await button('Clear')
  // The first dish went from 2 to 1 before the user left. Filling the cart again would have put it
  // back to 2.
  expect(inCart()[0]![1]).toBe(1)
})

it('other dishes leave the cart only if the user agrees', async () => {
  const { back, expected, inCart, open, press, screen } = await orderAgain({ inCart: dishes.plain })
  await press('Cancel')
  expect(inCart()).toHaveLength(1)
  await back()
  // The refusal left the cart as it was, so opening the page again has to ask again.
  void open()
  await press('Confirm')
  await screen.findByText('Winter soup')
  expect(inCart()).toEqual(expected)
})

// No dialog is answered here, so the refill must go through without asking and keep the bought
// line, at its own price of 0.5, before the new ones.
it('what was bought in a flash sale stays in the cart', async () => {
  const bought = { type: 'seckillProduct', seckillOrderId: 1, dishPrice: 0.5 }
  const { expected, inCart, screen } = await orderAgain({ inCart: dishes.plain, more: bought })
  await screen.findByText('Winter soup')
  expect(inCart()).toEqual([[dishes.plain, 1, 0.5], ...expected])
})

it('a closed restaurant says so and leaves the cart alone', async () => {
  const { inCart, screen } = await orderAgain({ id: restaurants.closed })
  // `getAllByText` throws while there is no match, which makes `waitFor` try again, and it accepts
  // a notice that appears more than once.
  await vi.waitFor(() => expect(screen.getAllByText(/has been closed/).length).toBeGreaterThan(0))
  expect(inCart()).toEqual([])
})
