import type { Position } from '@/kit/device/position'
import { isPickedUp } from '../orderModel'
import type { TrackedOrder } from '../routes'

/** Somebody on the way of an order. */
export interface Tracked extends Position {
  who: 'user' | 'rider' | 'restaurant'
  id: number
  /** Of a restaurant. */
  name?: string
  /** How the order stands there, where that is the news. */
  label?: string
}

/** The way of the rider. */
export interface Ride {
  /** Where he is, and where he goes from there: to the first restaurant until he has the food, and to the user. */
  stops: Position[]
  isToRestaurant: boolean
}

/** Who is on the map of an order. */
interface TrackingMap {
  /** Where the food is. */
  centre: Position
  /** Those that come later lie above the others. */
  markers: Tracked[]
  ride?: Ride
}

/** Some records have them as texts, and 0 or nothing for a place that nobody knows. */
const positionOf = (latitude?: number | string, longitude?: number | string): Position | undefined =>
  Number(latitude) && Number(longitude) ? { latitude: Number(latitude), longitude: Number(longitude) } : undefined

/** None where nobody brings the order, nor for readers who may not know where it goes. */
export function trackingMap(order: TrackedOrder): TrackingMap | undefined {
  const { orderStatus, orderStatusDesc: label } = order
  const home = positionOf(order.userLat, order.userLng)
  if (!home || order.orderType !== 'takeout_food' || orderStatus < 2 || orderStatus > 8) return
  if (isPickedUp(order) && order.groupOrder !== 'Y') return

  const markers: Tracked[] = [{ who: 'user', id: 1, ...home }]
  let restaurant: Position | undefined
  for (const { restaurantId: id, restaurantName: name, lat, lng } of orderStatus < 7 ? order.orderRestaurantList : []) {
    const place = positionOf(lat, lng)
    if (!place) continue
    restaurant ??= place
    markers.push({ who: 'restaurant', id, name, label, ...place })
  }

  const rider = orderStatus < 6 ? undefined : positionOf(order.deliveryManLat, order.deliveryManLng)
  if (!rider) return { centre: (orderStatus < 6 && restaurant) || home, markers }
  // At the door there is no way left to tell of.
  if (orderStatus === 8) return { centre: rider, markers: [...markers, { who: 'rider', id: 2, label, ...rider }] }
  const isToRestaurant = orderStatus === 6
  const stops = isToRestaurant ? (restaurant ? [rider, restaurant, home] : [rider]) : [rider, home]
  return {
    centre: rider,
    markers: [...markers, { who: 'rider', id: 2, ...rider }],
    ride: { stops, isToRestaurant },
  }
}
