import { expect, it, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'
import type { CartItem } from './lines'
import type { Restaurant } from '../shops'

const SINGAPORE = { countryCode: 'SG', city: 'Singapore' }
const KUALA_LUMPUR = { countryCode: 'MY', city: 'Kuala Lumpur' }
const KEY = 'TempShopCart-qor-SG_Singapore'

const kitchen = { restaurantId: 101, restaurantName: 'Cloud Hill Kitchen' } as Restaurant

const dish = (dishId: number): CartItem => ({
  dishId, dishName: `Dish ${dishId}`, dishPrice: 5, dishCount: 1, dishExtra: '', image: '', restaurantId: 101,
  restaurantName: 'Cloud Hill Kitchen', categoryId: 1, deliveryType: '', specId: null, dishSpecs: [], dishItems: [],
  havePriceDishItems: [], noPriceDishItems: [],
})

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp(options)
  const { useCart, useCarts } = await import('@/app/carts')
  const { usePlace } = await import('@/app/place')
  const place = usePlace()
  if (!place.city) place.set(SINGAPORE)
  const dishesIn = (skey: string) => useCart(skey).lines.value.map(({ dishId }) => dishId)
  return { ...app, carts: useCarts(), dishesIn, place, useCart }
}

it('finds what was filled when it starts again, to the last tap', async () => {
  const { demo, useCart } = await start()
  const cart = useCart('r101')
  cart.add(dish(1), kitchen)
  cart.add(dish(2), kitchen)
  cart.lower(cart.lines.value[0]!)

  const again = await start({ demo })
  expect(again.dishesIn('r101')).toEqual([2])
  expect(again.useCart('r101').shops.value).toMatchObject([kitchen])
})

it('has each city\'s carts where the user is, and keeps the others', async () => {
  const { carts, dishesIn, place, useCart } = await start()
  const atHome = useCart('r101')
  atHome.add(dish(1), kitchen)
  place.set(KUALA_LUMPUR)
  expect(carts.here).toEqual({})
  useCart('r101').add(dish(2), kitchen)
  // A checkout that is still open orders from the city in which it was filled.
  atHome.clear()
  expect(dishesIn('r101')).toEqual([2])
  place.set(SINGAPORE)
  expect(carts.here).toEqual({})
})

it('takes over what another window stored, whether it was told of it or not', async () => {
  const { dishesIn, useCart } = await start()
  useCart('r101').add(dish(1), kitchen)
  const stored = localStorage.getItem(KEY)!
  const otherWindow = () => localStorage.setItem(KEY, JSON.stringify({ ...JSON.parse(stored), r102: JSON.parse(stored).r101 }))

  otherWindow()
  useCart('r101').add(dish(2), kitchen)
  expect([dishesIn('r101'), dishesIn('r102')]).toEqual([[1, 2], [1]])

  localStorage.removeItem(KEY)
  window.dispatchEvent(new StorageEvent('storage', { key: KEY }))
  expect(dishesIn('r101')).toEqual([])
})

it('goes on with a full device, and stores everything as soon as there is room', async () => {
  const { dishesIn, useCart } = await start()
  const warned = vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(() => { throw new Error('QuotaExceededError') })
  useCart('r101').add(dish(1), kitchen)
  useCart('r102').add(dish(2), kitchen)
  expect([dishesIn('r101'), dishesIn('r102')]).toEqual([[1], [2]])
  expect(warned).toHaveBeenCalledTimes(2)
  full.mockRestore()
  useCart('r101').add(dish(3), kitchen)
  expect(Object.keys(JSON.parse(localStorage.getItem(KEY)!))).toEqual(['r101', 'r102'])
})

it.each([
  ['no JSON', '{"r101":{"shopc', []],
  ['something else', '"gone"', []],
  ['a damaged line', `{"r101":{"shopcartData":[null,{"dishId":7},${JSON.stringify(dish(1))}]},"r102":3}`, [1]],
])('starts with a damaged record: %s', async (_, stored, kept) => {
  localStorage.setItem(KEY, stored)
  const { dishesIn, useCart } = await start()
  expect(dishesIn('r101')).toEqual(kept)
  useCart('r101').add(dish(2), kitchen)
  expect(dishesIn('r101')).toEqual([...kept, 2])
})
