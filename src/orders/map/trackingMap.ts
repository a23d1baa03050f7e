import type { Position } from '@/kit/device/position'
import { isPickedUp } from '../orderModel'
import type { TrackedOrder } from '../routes'

/** Somebody on the way of an order. */
export interface Tracked extends Position {
  who: 'user' | 'rider' | 'restaurant'
  id: number
  /** Of a restaurant. */
  name?: string
  /** How the order stands there. */
  label?: string
}

/** Where the rider is going: to the first restaurant, or to the user. */
export interface Ride {
  from: Position
  to?: Position
  isToRestaurant: boolean
}

export interface TrackingMap {
  /** Where the food is. */
  centre: Position
  markers: Tracked[]
  ride?: Ride
}

/** Some records have them as texts, and 0 or nothing for a place that nobody knows. */
const positionOf = (latitude?: number | string, longitude?: number | string): Position | undefined =>
  (Number(latitude) && Number(longitude) ? { latitude: Number(latitude), longitude: Number(longitude) } : undefined)

/** Who is on the map of an order. There is none where nobody brings it, nor for readers who may not know where it goes. */
export function trackingMap(order: TrackedOrder): TrackingMap | undefined {
  const { orderStatus, orderStatusDesc } = order
  const home = positionOf(order.userLat, order.userLng)
  if (!home || order.orderType !== 'takeout_food' || orderStatus < 2 || orderStatus > 8) return
  if (isPickedUp(order) && order.groupOrder !== 'Y') return

  const rider = orderStatus >= 6 ? positionOf(order.deliveryManLat, order.deliveryManLng) : undefined
  const restaurants = orderStatus >= 7 ? [] : order.orderRestaurantList.flatMap((restaurant): Tracked[] => {
    const place = positionOf(restaurant.lat, restaurant.lng)
    const { restaurantId: id, restaurantName: name } = restaurant
    return place ? [{ who: 'restaurant', id, name, label: orderStatusDesc, ...place }] : []
  })
  const first = restaurants[0]
  const isToRestaurant = orderStatus === 6
  const { latitude, longitude } = rider ?? (isToRestaurant ? undefined : first) ?? home
  return {
    centre: { latitude, longitude },
    markers: [{ who: 'user', id: 1, ...home }, ...rider ? [{ who: 'rider' as const, id: 2, ...rider }] : [], ...restaurants],
    ride: rider && { from: rider, to: isToRestaurant ? first : home, isToRestaurant },
  }
}
