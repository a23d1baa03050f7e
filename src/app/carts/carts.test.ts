/*
 * Runs the carts inside the started app and compares what the cart functions return with what
 * localStorage holds. Starting again with the same demo stands for a restart, so a second start
 * has to find what the first one stored. Several tests write to localStorage directly, to play
 * another window, an earlier format or a damaged record.
 */
import { expect, it, vi } from 'vitest'
import { startApp } from '../../../tests/startApp'
import type { Restaurant } from '../shops'
import type { CartItem } from './lines'

const SINGAPORE = { countryCode: 'SG', city: 'Singapore' }
const KUALA_LUMPUR = { countryCode: 'MY', city: 'Kuala Lumpur' }
/**
 * The carts of Singapore are stored under this name. It ends with the country and the city without
 * blanks, so Kuala Lumpur has MY_KualaLumpur.
 */
const KEY = 'TempShopCart-qor-SG_Singapore'

const kitchen = { restaurantId: 101, restaurantName: 'Cloud Hill Kitchen' } as Restaurant
const oven = { restaurantId: 100, restaurantName: 'Old Oven' } as Restaurant

/**
 * The dish has no lineId, because a line gets its id when it is added to a cart.
 */
const dish = (dishId: number, restaurantId = 101): CartItem => ({
  dishId,
  dishName: `Dish ${dishId}`,
  dishPrice: 5,
  dishCount: 1,
  dishExtra: '',
  image: '',
  restaurantId,
  restaurantName: 'Cloud Hill Kitchen',
  categoryId: 1,
  deliveryType: '',
  specId: null,
  dishSpecs: [],
  dishItems: [],
  havePriceDishItems: [],
  noPriceDishItems: [],
})

async function start(options?: Parameters<typeof startApp>[0]) {
  const app = await startApp(options)
  // Imported after startApp has run. Imports at the top would be loaded before it.
  const { useCart, useCarts } = await import('@/app/carts')
  const { usePlace } = await import('@/app/place')
  const place = usePlace()
  // A city that is known after a restart is kept, so a test can go on where its first start ended.
  if (!place.city) place.set(SINGAPORE)
  // Opens the cart anew on each call, so it shows what the key means in the present city. A cart
  // that a test holds on to can be another one.
  const dishesIn = (cartKey: string) => useCart(cartKey).lines.value.map(({ dishId }) => dishId)
  return { ...app, carts: useCarts(), dishesIn, place, useCart }
}

it('the carts survive a restart, up to the last tap', async () => {
  const { demo, useCart } = await start()
  const cart = useCart('r101')
  cart.add(dish(1), kitchen)
  cart.add(dish(2), kitchen)
  // Dish 1 has a count of 1, so lowering it takes out its line and only dish 2 is left to be
  // found.
  cart.lower(cart.lines.value[0]!)

  const again = await start({ demo })
  expect(again.dishesIn('r101')).toEqual([2])
  expect(again.useCart('r101').shops.value).toMatchObject([kitchen])
})

it("only the carts of the user's city are listed, but every cart is found by its key", async () => {
  const { carts, demo, dishesIn, place, useCart } = await start()
  useCart('r101').add(dish(1), kitchen)
  // Opened in Singapore but still empty. It is first filled after the move, and so it belongs to
  // Kuala Lumpur.
  const opened = useCart('r102')
  place.set(KUALA_LUMPUR)
  expect(carts.here).toEqual({})
  expect(dishesIn('r101')).toEqual([1])
  // The cart already has a line from Singapore, so it stays there, although the user is elsewhere
  // now.
  useCart('r101').add(dish(2), kitchen)
  opened.add(dish(3), kitchen)
  expect(Object.keys(carts.here)).toEqual(['r102'])

  const again = await start({ demo })
  expect([again.dishesIn('r101'), again.dishesIn('r102')]).toEqual([[1, 2], [3]])
  again.place.set(SINGAPORE)
  expect(Object.keys(again.carts.here)).toEqual(['r101'])
})

it('an open cart stays the same, even if another city has one with the same key', async () => {
  const stored = (dishId: number) => JSON.stringify({ r101: { shopcartData: [dish(dishId)], records: {} } })
  localStorage.setItem(KEY, stored(1))
  localStorage.setItem('TempShopCart-qor-MY_KualaLumpur', stored(2))
  localStorage.setItem('TempShopCart-test-SG_Singapore', JSON.stringify({ r102: { shopcartData: [dish(3)] } }))
  const { dishesIn, place, useCart } = await start()
  const { lines, lower } = useCart('r101')
  place.set(KUALA_LUMPUR)
  expect(dishesIn('r101')).toEqual([2])
  expect(lines.value).toMatchObject([{ dishId: 1 }])
  // Takes out dish 1 of Singapore. The cart with the same key in Kuala Lumpur must keep its dish
  // 2.
  lower(lines.value[0]!)
  expect(dishesIn('r101')).toEqual([2])
  // Carts of other environments aren't found.
  expect(dishesIn('r102')).toEqual([])
})

it('the owner of a cart comes first, in areas the restaurant that was ordered from first', async () => {
  const { demo, useCart } = await start()
  for (const cartKey of ['r101', 'a7']) {
    const { add, lines, lower, renew } = useCart(cartKey)
    add(dish(1), kitchen)
    add(dish(2, 100), oven)
    // This was the kitchen's only line. The area's cart drops the kitchen's record with it, so the
    // oven is first and the kitchen returns behind it with dish 3. The restaurant's own cart keeps
    // its owner in front even without a line.
    lower(lines.value[0]!)
    add(dish(3), kitchen)
    add({ ...dish(4, 100), type: 'seckillProduct' }, oven)
    // Replaces the kitchen's record in its place, without moving it or adding a second one.
    renew({ ...kitchen, minOrderAmount: 20 })
  }
  const again = await start({ demo })
  const shopsOf = (cartKey: string) => again.useCart(cartKey).shops.value
  expect(shopsOf('r101')).toMatchObject([{ restaurantId: 101, minOrderAmount: 20 }, { restaurantId: 100 }])
  expect(shopsOf('a7')).toMatchObject([{ restaurantId: 100 }, { restaurantId: 101, minOrderAmount: 20 }])
})

it("renewing the record of a shop that hasn't changed leaves all carts alone", async () => {
  const { useCart } = await start()
  const [one, other] = [useCart('r101'), useCart('r100')]
  one.add(dish(1), kitchen)
  other.add(dish(2, 100), oven)
  const before = other.shops.value[0]
  one.renew(one.shops.value[0]!)
  // Compares identity, not content: records that were read from the storage again would be equal,
  // but new objects.
  expect(other.shops.value[0]).toBe(before)
})

it('the cart of a group belongs to no city, survives a restart, and is not reported', async () => {
  const { carts, demo, dishesIn, place, useCart } = await start()
  // Watches from before the first addition, so a report about the group's cart would be caught
  // too.
  const asked = vi.spyOn(demo, 'fetch')
  useCart('g5').add(dish(1), kitchen)
  place.set(KUALA_LUMPUR)
  useCart('g5').add(dish(2), kitchen)
  expect(dishesIn('g5')).toEqual([1, 2])
  expect(carts.here).toEqual({})

  useCart('r101').add(dish(3), kitchen)
  // Collects the dish ids from the bodies of all requests. The pattern takes one digit, which is
  // enough for the ids used here.
  const reports = () => asked.mock.calls.flatMap(([, init]) => String(init?.body).match(/"product_id":\d/g) ?? [])
  await vi.waitFor(() => expect(reports()).toEqual(['"product_id":3']))
  expect((await start({ demo })).dishesIn('g5')).toEqual([1, 2])
})

it('a cart can be reduced to some of its lines', async () => {
  const { dishesIn, useCart } = await start()
  const cart = useCart('r101')
  for (const id of [1, 2, 3]) cart.add(dish(id), kitchen)
  // These lines have no lineId, so they are matched by their content. The cart keeps its own
  // order, dish 1 before dish 3, but takes the new price of 6.
  cart.keepOnly([dish(3), { ...dish(1), dishPrice: 6 }])
  expect(cart.lines.value).toMatchObject([{ dishId: 1, payAmount: 6 }, { dishId: 3 }])
  // Each line still has an id of its own.
  cart.lower(cart.lines.value[0]!)
  expect(dishesIn('r101')).toEqual([3])
  cart.keepOnly([])
  expect(dishesIn('r101')).toEqual([])
})

it('changes from another window are kept, with or without a storage event', async () => {
  const { dishesIn, useCart } = await start()
  useCart('r101').add(dish(1), kitchen)
  const stored = localStorage.getItem(KEY)!
  // Adds a copy of the first state's r101 as r102. A window gets no storage event for its own
  // writes, so the app has to notice this one by reading the storage again.
  const otherWindow = () =>
    localStorage.setItem(KEY, JSON.stringify({ ...JSON.parse(stored), r102: JSON.parse(stored).r101 }))

  otherWindow()
  useCart('r101').add(dish(2), kitchen)
  expect([dishesIn('r101'), dishesIn('r102')]).toEqual([[1, 2], [1]])

  const [first] = useCart('r101').lines.value
  const { r101, ...others } = JSON.parse(localStorage.getItem(KEY)!)
  localStorage.setItem(
    KEY,
    JSON.stringify({ ...others, r101: { ...r101, shopcartData: [...r101.shopcartData, dish(3)] } }),
  )
  // The line was read before dish 3 was stored. Removing it must not write back the older list,
  // which would lose dish 3.
  useCart('r101').remove([first!])
  expect(dishesIn('r101')).toEqual([2, 3])

  localStorage.removeItem(KEY)
  // Sent by hand, because removing the item in this same window fires no event.
  window.dispatchEvent(new StorageEvent('storage', { key: KEY }))
  expect(dishesIn('r101')).toEqual([])
})

it('carts work on a full device, and are stored as soon as there is room', async () => {
  const { dishesIn, useCart } = await start()
  const warned = vi.spyOn(console, 'warn').mockImplementation(() => undefined)
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new Error('QuotaExceededError')
  })
  useCart('r101').add(dish(1), kitchen)
  useCart('r102').add(dish(2), kitchen)
  expect([dishesIn('r101'), dishesIn('r102')]).toEqual([[1], [2]])
  // One warning for each of the two additions that couldn't be stored.
  expect(warned).toHaveBeenCalledTimes(2)
  full.mockRestore()
  // One successful write stores all carts, so r102 is saved too, although it isn't the one that
  // changes.
  useCart('r101').add(dish(3), kitchen)
  expect(Object.keys(JSON.parse(localStorage.getItem(KEY)!))).toEqual(['r101', 'r102'])
})

it('carts of earlier versions can be read', async () => {
  const { lineId, ...line } = { lineId: '', ...dish(1) }
  const lines = [
    { ...line, dishPrice: '5.50' },
    { ...line, restaurantId: 100 },
  ]
  // Records are kept by id here, and an object lists such keys in ascending order, 100 before 101.
  // The expected order, kitchen before oven, therefore has to come from the lines.
  localStorage.setItem(KEY, JSON.stringify({ a7: { shopcartData: lines, records: { 100: oven, 101: kitchen } } }))
  const { useCart } = await start()
  const cart = useCart('a7')
  expect(cart.shops.value).toEqual([kitchen, oven])
  // Both lines are of dish 1 and were stored without an id. Only the second one goes, so each must
  // have got its own id on reading.
  cart.lower(cart.lines.value[1]!)
  expect(cart.lines.value).toMatchObject([{ payAmount: 5.5, restaurantId: 101 }])
})

// The first text breaks off, the second is valid JSON but no carts. In the third, null and the
// line without count and price are dropped, and dish 1 beside them is kept.
it.each([
  ['no JSON', '{"r101":{"shopc', []],
  ['something else', '"gone"', []],
  ['a damaged line', `{"r101":{"shopcartData":[null,{"dishId":7},${JSON.stringify(dish(1))}]},"r102":3}`, [1]],
])('a damaged record is no obstacle: %s', async (_, stored, kept) => {
  localStorage.setItem(KEY, stored)
  const { dishesIn, useCart } = await start()
  expect(dishesIn('r101')).toEqual(kept)
  // The cart must still take additions after the damaged record has been read.
  useCart('r101').add(dish(2), kitchen)
  expect(dishesIn('r101')).toEqual([...kept, 2])
})
