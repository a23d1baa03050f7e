import { expect, it } from 'vitest'
import type { TrackedOrder } from '../routes'
import { trackingMap } from './trackingMap'

const home = { latitude: 1.28, longitude: 103.84 }
const [noodles, dumplings] = [
  { latitude: 1.3, longitude: 103.85 },
  { latitude: 1.31, longitude: 103.86 },
]
const rider = { latitude: 1.29, longitude: 103.845 }

const restaurantAt = (
  restaurantId: number,
  restaurantName: string,
  { latitude: lat, longitude: lng }: typeof home,
) => ({ restaurantId, restaurantName, lat, lng, imgBrand: '', contactNo: '' })

const order: TrackedOrder = {
  orderTransactionId: '1',
  orderType: 'takeout_food',
  deliveryType: 'DELIVERY_TO_HOME',
  orderStatus: 4,
  orderStatusDesc: 'Being cooked',
  userLat: home.latitude,
  userLng: home.longitude,
  deliveryManLat: rider.latitude,
  deliveryManLng: rider.longitude,
  orderRestaurantList: [restaurantAt(101, 'Noodles', noodles), restaurantAt(102, 'Dumplings', dumplings)],
}
const noRider = { deliveryManLat: 0, deliveryManLng: undefined }

it.each<[string, Partial<TrackedOrder>, ids: number[], centre: typeof home, goals?: (typeof home)[]]>([
  ['is being cooked', {}, [1, 101, 102], noodles],
  ['waits for a rider', { orderStatus: 5 }, [1, 101, 102], noodles],
  ['has a rider on the way to the restaurant', { orderStatus: 6 }, [1, 101, 102, 2], rider, [noodles, home]],
  ['has a rider at an unknown place', { orderStatus: 6, ...noRider }, [1, 101, 102], home],
  ['is on its way', { orderStatus: 7 }, [1, 2], rider, [home]],
  ['is at the door', { orderStatus: 8 }, [1, 2], rider],
  ['is on its way, with an unknown position', { orderStatus: 7, ...noRider }, [1], home],
  ['is being cooked at an unknown place', { orderRestaurantList: [] }, [1], home],
  ['a group picks up', { deliveryType: 'SELF_PICKUP', groupOrder: 'Y' }, [1, 101, 102], noodles],
])('the map of an order that %s shows the right markers and ride', (_, changes, ids, centre, goals) => {
  const { markers, ride, ...map } = trackingMap({ ...order, ...changes })!
  expect(markers.map(({ id }) => id)).toEqual(ids)
  expect(map.centre).toEqual(centre)
  expect(ride?.stops).toEqual(goals && [rider, ...goals])
})

it.each<[string, Partial<TrackedOrder>]>([
  ["isn't accepted yet", { orderStatus: 1 }],
  ['has arrived', { orderStatus: 9 }],
  ['its user picks up', { deliveryType: 'SELF_PICKUP' }],
  ['is a buffet', { orderType: 'buffet' }],
  ['belongs to another user', { userLat: undefined, userLng: undefined }],
])('an order that %s has no map', (_, changes) => {
  expect(trackingMap({ ...order, ...changes })).toBeUndefined()
})

it('coordinates can be texts', () => {
  const written = { userLat: '1.28', userLng: '103.84' } as unknown as TrackedOrder
  expect(trackingMap({ ...order, ...written, orderStatus: 7 })!.markers[0]).toMatchObject(home)
})
