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

it.each<[string, Partial<TrackedOrder>, who: number[], centre: typeof home, goals?: (typeof home)[]]>([
  ['is cooked', {}, [1, 101, 102], noodles],
  ['waits for a rider', { orderStatus: 5 }, [1, 101, 102], noodles],
  ['has a rider on the way to the restaurant', { orderStatus: 6 }, [1, 101, 102, 2], rider, [noodles, home]],
  ['has a rider whose place nobody knows', { orderStatus: 6, ...noRider }, [1, 101, 102], home],
  ['is on its way', { orderStatus: 7 }, [1, 2], rider, [home]],
  ['is at the door', { orderStatus: 8 }, [1, 2], rider],
  ['is on its way, nobody knows where', { orderStatus: 7, ...noRider }, [1], home],
  ['is cooked nobody knows where', { orderRestaurantList: [] }, [1], home],
  ['is fetched by a group', { deliveryType: 'SELF_PICKUP', groupOrder: 'Y' }, [1, 101, 102], noodles],
])('an order that %s', (_, changes, who, centre, goals) => {
  const { markers, ride, ...map } = trackingMap({ ...order, ...changes })!
  expect(markers.map(({ id }) => id)).toEqual(who)
  expect(map.centre).toEqual(centre)
  expect(ride?.stops).toEqual(goals && [rider, ...goals])
})

it.each<[string, Partial<TrackedOrder>]>([
  ["isn't accepted yet", { orderStatus: 1 }],
  ['has arrived', { orderStatus: 9 }],
  ['is fetched by its user', { deliveryType: 'SELF_PICKUP' }],
  ['is catering', { orderType: 'buffet' }],
  ['belongs to somebody else', { userLat: undefined, userLng: undefined }],
])('an order that %s has no map', (_, changes) => {
  expect(trackingMap({ ...order, ...changes })).toBeUndefined()
})

it('reads places that are written as texts', () => {
  const written = { userLat: '1.28', userLng: '103.84' } as unknown as TrackedOrder
  expect(trackingMap({ ...order, ...written, orderStatus: 7 })!.markers[0]).toMatchObject(home)
})
