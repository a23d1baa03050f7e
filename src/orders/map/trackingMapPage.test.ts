/*
 * Follows one delivery from the rider's way to the restaurant until it is delivered, and checks
 * both the texts and the markers on the map. The order record is placed in the demo world and then
 * changed in place, and the open page has to pick up each change as the interval timers move on. A
 * second test opens the map without an order.
 */
import { expect, it, vi } from 'vitest'
import { inLanguage } from '#demo/server/language'
import { restaurants } from '#demo/world/catalogue/known'
import type { OrderRecord } from '@/app/orders'
import { startApp } from '../../../tests/startApp'

const linMei = 10_001

it('the map keeps up with an order from the restaurant to its user', async () => {
  // Only the interval functions are faked, so promises and timeouts keep running while the test
  // decides when an interval fires.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  const { demo, open, screen, signIn } = await startApp()
  await signIn('91234567')
  const { latitude: lat, longitude: lng } = demo.world.catalogue.byId(restaurants.cloudHill)!
  const { record } = demo.world.orders.place({
    userId: linMei,
    record: {
      orderTransactionId: '7',
      orderType: 'takeout_food',
      deliveryType: 'DELIVERY_TO_HOME',
      orderStatus: 6,
      orderStatusDesc: 'Nearly ready',
      orderRestaurantList: [{ restaurantId: 101, restaurantName: 'Cloud Hill', lat, lng }],
      userLat: 1.2816,
      userLng: 103.8446,
      deliveryManLat: lat + 0.01,
      deliveryManLng: lng,
    } as OrderRecord,
  })

  const { trackingMapPage } = await import('../routes')
  void open(trackingMapPage, {}, inLanguage(record, 'en'))
  const findLater = (text: string) =>
    vi.waitFor(() => {
      // Each attempt moves the intervals on by another 15 seconds, so a change shows up without
      // real waiting.
      vi.advanceTimersByTime(15_000)
      return screen.getByText(text)
    })
  await screen.findByText('The rider is 1.4 km from the restaurant, about 6 min')
  screen.getByRole('img', { name: 'Cloud Hill' })

  Object.assign(record, { orderStatus: 7, deliveryManLat: lat })
  await findLater('The rider is 1.7 km from you, about 7 min')
  // From status 7 the rider has the food, so the restaurant's marker has to be gone.
  expect(screen.queryByRole('img', { name: 'Cloud Hill' })).toBeNull()

  Object.assign(record, { orderStatus: 8, orderStatusDesc: 'At your door' })
  await findLater('At your door')

  Object.assign(record, { orderStatus: 9, orderStatusDesc: 'Delivered' })
  await findLater('Delivered')
  screen.getByRole('img', { name: 'Delivery Address' })
})

it('a link to the map, which names no order, leads on to home', async () => {
  const { press, screen } = await startApp({ at: 'pages/order/google-map' })
  await screen.findByText('Order not found')
  await press('Go to home page')
})
