/*
 * Runs the restaurant's cart in the started app and checks its totals, its limits and the ways to
 * order. `openCartAt` mounts a small page that creates the cart and fills it with the given lines,
 * and the tests then work through its buttons and texts. The test of a group's cart needs no page
 * and calls `useRestaurantCart` directly.
 */
import { describe, expect, it, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import type { CartItem } from '@/app/carts'
import type { Restaurant } from '@/app/shops'
import { startApp } from '../../../tests/startApp'

/**
 * One portion of the noodles at 6 stays below the minimum of 15, which several tests rely on.
 */
const kitchen = {
  restaurantId: 101,
  restaurantName: 'Cloud Hill Kitchen',
  countryCode: 'SG',
  inBusiness: 'Y',
  canOrder: 'Y',
  supportTakeout: 'Y',
  canEnjoyInRestaurant: 1,
  minOrderAmount: 15,
} as Restaurant

/**
 * The base of each line; a test names only the fields that matter to it. Lines meant as different
 * dishes need their own `dishId`.
 */
const noodles: CartItem = {
  dishId: 1,
  dishName: 'Noodles',
  dishPrice: 6,
  dishCount: 1,
  dishExtra: '',
  image: '',
  restaurantId: 101,
  restaurantName: 'Cloud Hill Kitchen',
  categoryId: 1,
  deliveryType: '',
  specId: null,
  dishSpecs: [],
  dishItems: [],
  havePriceDishItems: [],
  noPriceDishItems: [],
}

/** Opens a page with the cart of a restaurant. */
const openCart = (...lines: Partial<CartItem>[]) => openCartAt(kitchen, ...lines)

async function openCartAt(restaurant: Restaurant, ...lines: Partial<CartItem>[]) {
  const app = await startApp()
  const { useRestaurantCart } = await import('./useRestaurantCart')
  const { default: RestaurantCart } = await import('./RestaurantCart.vue')

  const Storefront = defineComponent(() => {
    const cart = useRestaurantCart(() => restaurant)
    // The lines are added in the setup, which runs once. In the render function below they would
    // be added again with each new rendering.
    for (const line of lines) cart.addDish({ ...noodles, ...line })
    return () => h(RestaurantCart, { cart })
  })
  app.show(Storefront)
  const bar = await app.screen.findByRole('button', { name: /Shopping Cart/ })
  return { ...app, bar }
}

it('a dish can be raised up to its limit, and lowered until it is gone', async () => {
  const { bar, press, screen } = await openCart({ maxOrderNumber: 2 }, { dishId: 2, dishName: 'Tea', dishPrice: 3 })
  expect(bar.textContent).toContain('S$9')
  await press(/Shopping Cart/)
  await press('One more: Noodles')
  expect(bar.textContent).toContain('S$15')
  // The limit of 2 refuses the third portion, so the total stays at 2 × 6 + 3 = 15 and only the
  // message appears.
  await press('One more: Noodles')
  expect(await screen.findByText('At most 2')).toBeTruthy()
  expect(bar.textContent).toContain('S$15')

  // The tea has a count of 1, so lowering it removes its line instead of leaving one with 0.
  await press('One less: Tea')
  expect(screen.queryByText('Tea')).toBeNull()
  await press('One less: Noodles')
  await press('One less: Noodles')
  expect(bar.textContent).toContain('S$0')
  expect(screen.getAllByText('Empty')).toHaveLength(2)
})

// Cancelling comes first, to show that the dialog alone changes nothing; the same cart is then
// cleared for good.
it('the cart is cleared only if the user agrees', async () => {
  const { bar, press, screen } = await openCart({})
  await press(/Shopping Cart/)
  await press('Clear')
  await press('Cancel')
  expect(screen.getByText('Noodles')).toBeTruthy()
  await press('Clear')
  await press('Confirm')
  await vi.waitFor(() => expect(screen.queryByText('Noodles')).toBeNull())
  expect(bar.textContent).toContain('S$0')
})

// Nobody has signed in here, so choosing pickup first leads to the sign-in. After that the
// checkout must open by itself with `isgoPick` set, although 15 − 6 = 9 are missing for a
// delivery.
it('an order below the minimum can be picked up, by a visitor once they have signed in', async () => {
  const { fillInSignIn, press, screen } = await openCart({})
  expect(screen.getByText('S$9 more to go')).toBeTruthy()
  await press(/Shopping Cart/)
  await press('Self Pick Up')
  await fillInSignIn('91234567')
  await vi.waitFor(() => expect(location.hash).toBe('#/pages/shopcart/index?restaurant=r101&isgoPick=true&id=101'))
})

// The cart `g5` already holds a dish of restaurant 102. `lines` therefore counts both dishes,
// while `ownLines` has only the one of 101, whose everyday cart `r101` must stay empty.
it("a group's menu fills the cart of the group", async () => {
  await startApp()
  const { useCart } = await import('@/app/carts')
  const { useRestaurantCart } = await import('./useRestaurantCart')
  useCart('g5').add({ ...noodles, dishId: 2, restaurantId: 102 }, { ...kitchen, restaurantId: 102 })
  const { addDish, lines, ownLines } = useRestaurantCart(() => kitchen, { cartKey: 'g5' })
  addDish(noodles)
  expect([lines.value.length, ownLines.value]).toEqual([2, [expect.objectContaining({ restaurantId: 101 })]])
  expect(useCart('r101').lines.value).toEqual([])
})

describe('in a food street', () => {
  // Dish 3 is mandatory, and 3 are deducted once 20 are reached.
  const oven: Restaurant = {
    ...kitchen,
    combineOrderAreaId: 7,
    mandatoryDishs: [3],
    promotion: {
      type: 'reachAmountDeduct',
      desc: '',
      content: [{ type: 'reachAmountDeduct', minTarget: 20, deductAmount: 3, name: '', nameEn: '' }],
    },
  }
  // At 80 this dish alone would reach the target of 20, so counting it by mistake would change the
  // hint.
  const ofOthers = { dishId: 2, restaurantId: 102, dishPrice: 80 }

  // One own dish at 6 leaves 20 − 6 = 14 to go, and one at 22 earns the deduction. Without any
  // dish of its own, the restaurant shows no hint and doesn't ask for its mandatory dish.
  it.each<[string, Partial<CartItem>[], string, string | undefined]>([
    ['nothing', [ofOthers], 'Check out', undefined],
    ['a little', [ofOthers, { dishId: 3 }], 'Check out', 'Get S$14 more to enjoy S$3 off'],
    ['a lot', [ofOthers, { dishId: 3, dishPrice: 22 }], 'Check out', 'You have saved S$3!'],
    ['no mandatory dish', [ofOthers, {}], 'Select required item', 'Get S$14 more to enjoy S$3 off'],
  ])("a restaurant's offers and mandatory dishes concern its own dishes only: %s", async (_, lines, next, hint) => {
    const { button, screen } = await openCartAt(oven, ...lines)
    await button(next)
    // Without a hint the query gives null, and `?.` turns that into the undefined that the first
    // case expects.
    expect(screen.queryByText(/saved|more to/)?.textContent).toBe(hint)
  })

  // The restaurant's own minimum of 4 would be met by a dish at 6. That 9 are still missing shows
  // that 15 applies instead.
  it('the minimum order is that of the city, and nothing can be picked up', async () => {
    const { screen } = await openCartAt({ ...oven, city: 'Singapore', minOrderAmount: 4 }, { dishId: 3 })
    expect(await screen.findByText('S$9 more to go')).toBeTruthy()
    // Looked for only after the amount has appeared, so the button isn't missing merely because
    // the page is still empty.
    expect(screen.queryByRole('button', { name: 'Self Pick Up' })).toBeNull()
  })
})
