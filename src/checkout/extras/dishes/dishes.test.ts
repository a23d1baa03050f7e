import { expect, it, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { restaurants } from '#demo/world/catalogue/known'
import type { CartItem } from '@/app/carts'
import type { Restaurant } from '@/app/shops'
import { startApp } from '../../../../tests/startApp'

const shop = {
  restaurantId: restaurants.cloudHill,
  restaurantName: 'Cloud Hill Kitchen',
  countryCode: 'SG',
} as Restaurant
const rice = {
  dishId: 1,
  dishName: 'Rice',
  dishPrice: 6,
  dishCount: 1,
  dishExtra: '',
  specId: null,
  dishItems: [],
  restaurantId: shop.restaurantId,
  restaurantName: shop.restaurantName,
} as unknown as CartItem

/** Starts the app with rice in a cart. */
async function startWithRice() {
  const app = await startApp()
  const { usePlace } = await import('@/app/place')
  const { cartKeyOf, useCart } = await import('@/app/carts')
  usePlace().set({ countryCode: 'SG', city: 'Singapore', latitude: 1.2816, longitude: 103.8446 })
  const cartKey = cartKeyOf(shop)
  const cart = useCart(cartKey)
  cart.add(rice, shop)
  return { ...app, cart, cartKey }
}

it('offers the dishes of an activity until they are in the cart', async () => {
  const { cart, press, screen, show } = await startWithRice()
  const AddOnDishes = (await import('./AddOnDishes.vue')).default
  show(
    defineComponent(
      () => () =>
        h(AddOnDishes, {
          restaurantId: shop.restaurantId,
          lines: cart.lines.value,
          currency: 'S$',
          onAdd: (line) => cart.add(line, shop),
        }),
    ),
  )
  await press(/^One more: Sour plum juice/)
  const juice = { dishPrice: 1.8, restaurantId: shop.restaurantId }
  await vi.waitFor(() => expect(cart.lines.value).toMatchObject([rice, juice]))
  expect(screen.queryByRole('button', { name: /^One more: Sour plum juice/ })).toBeNull()

  await press(/^One more: Crispy pork strips/)
  await press('Add to Cart')
  await screen.findByText('Please Select Spice')
  await press('Mild')
  await press('Add to Cart')
  const pork = { dishPrice: 5.9, dishItems: [{ itemName: 'Mild' }] }
  await vi.waitFor(() => expect(cart.lines.value).toMatchObject([rice, juice, pork]))
  expect(screen.queryByRole('button', { name: /^One more: Crispy pork strips/ })).toBeNull()

  cart.lower(cart.lines.value[1]!)
  await screen.findByRole('button', { name: /^One more: Sour plum juice/ })
})

it('adds recommended dishes of another restaurant to the same cart', async () => {
  const { button, cart, press, screen, show, cartKey } = await startWithRice()
  const RecommendedDishes = (await import('./RecommendedDishes.vue')).default
  show(defineComponent(() => () => h(RecommendedDishes, { cartKey })))
  const first = await button(/^One more: /)
  await press(first.getAttribute('aria-label')!)
  await vi.waitFor(() => expect(cart.lines.value).toHaveLength(2))
  const [, { restaurantId, restaurantName, isRecommend }] = cart.lines.value as [CartItem, CartItem]
  expect(isRecommend).toBe('Y')
  expect(restaurantId).not.toBe(shop.restaurantId)
  expect(cart.shops.value).toMatchObject([shop, { restaurantId, restaurantName }])

  await press('See all')
  await press(first.getAttribute('aria-label')!)
  expect(cart.lines.value).toMatchObject([rice, { dishCount: 2 }])
  await press('Check out')
  await vi.waitFor(() => expect(screen.queryByText('Check out')).toBeNull())
})
