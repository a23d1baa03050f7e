import type { Position } from '@/kit/device/position'
import { isAtTheDoor, isOnItsWay, isPickedUp, isUnderWay, isWithRider } from '../orderModel'
import type { TrackedOrder } from '../routes'

export interface Marker extends Position {
  who: 'user' | 'rider' | 'restaurant'
  id: number
  /** The name of a restaurant. */
  name?: string
  /** The order's status, where it is the latest that is known of this place. */
  label?: string
}

export interface Ride {
  /** Where the rider is, and the stops ahead: the first restaurant until the food is picked up, then the user. */
  stops: Position[]
  isToRestaurant: boolean
}

interface TrackingMap {
  /** Where the food is. */
  centre: Position
  /** Later ones lie above earlier ones. */
  markers: Marker[]
  ride?: Ride
}

/** Some records have coordinates as texts, and 0 or nothing for an unknown place. */
const positionOf = (latitude?: number | string, longitude?: number | string): Position | undefined =>
  Number(latitude) && Number(longitude) ? { latitude: Number(latitude), longitude: Number(longitude) } : undefined

/** Whether users can follow the rider. Some restaurants deliver by themselves, and nobody knows where their riders are. */
export const showsRider = (order: TrackedOrder) =>
  Boolean(trackingMap(order)?.markers.some(({ who }) => who === 'rider'))

/**
 * What the map of an order shows. There is no map when nobody delivers the order, and none for other users: their record
 * doesn't say where the order goes.
 */
export function trackingMap(order: TrackedOrder): TrackingMap | undefined {
  const { orderStatus, orderStatusDesc: label } = order
  const home = positionOf(order.userLat, order.userLng)
  if (!home || order.orderType !== 'takeout_food' || orderStatus < 2 || !isUnderWay(order)) return
  if (isPickedUp(order) && order.groupOrder !== 'Y') return

  const markers: Marker[] = [{ who: 'user', id: 1, ...home }]
  let firstRestaurant: Position | undefined
  const restaurants = isOnItsWay(order) ? [] : order.orderRestaurantList
  for (const { restaurantId: id, restaurantName: name, lat, lng } of restaurants) {
    const position = positionOf(lat, lng)
    if (!position) continue
    firstRestaurant ??= position
    markers.push({ who: 'restaurant', id, name, label, ...position })
  }

  const rider = isWithRider(order) ? positionOf(order.deliveryManLat, order.deliveryManLng) : undefined
  if (!rider) return { centre: (!isWithRider(order) && firstRestaurant) || home, markers }
  // At the door no distance is left to show.
  if (isAtTheDoor(order)) {
    return { centre: rider, markers: [...markers, { who: 'rider', id: 2, label, ...rider }] }
  }
  const isToRestaurant = !isOnItsWay(order)
  const stops = isToRestaurant ? (firstRestaurant ? [rider, firstRestaurant, home] : [rider]) : [rider, home]
  return {
    centre: rider,
    markers: [...markers, { who: 'rider', id: 2, ...rider }],
    ride: { stops, isToRestaurant },
  }
}
