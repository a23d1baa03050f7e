import type { Position } from '@/kit/device/position'
import { isPickedUp } from '../orderModel'
import type { TrackedOrder } from '../routes'

export interface Tracked extends Position {
  who: 'user' | 'rider' | 'restaurant'
  id: number
  /** A restaurant's own name. */
  name?: string
  /** What stands over it. */
  label?: string
}

export interface TrackingMap {
  centre: Position
  markers: Tracked[]
  /** Where the rider goes next. */
  next?: Tracked
}

/** The services write some of them as texts, and 0 where they don't know. */
const positionOf = (latitude?: number | string, longitude?: number | string): Position | undefined =>
  (Number(latitude) && Number(longitude) ? { latitude: Number(latitude), longitude: Number(longitude) } : undefined)

/**
 * Who is where while an order is under way: the restaurants until they have handed it over, the rider from when he sets
 * out. The middle is where the food is. Nothing for an order that nobody can follow, or whose place isn't the reader's to know.
 */
export function trackingMap(order: TrackedOrder): TrackingMap | undefined {
  const { orderStatus, orderType } = order
  const home = positionOf(order.userLat, order.userLng)
  if (!home || orderType !== 'takeout_food' || orderStatus < 2 || orderStatus > 8) return
  if (isPickedUp(order) && order.groupOrder !== 'Y') return

  const user: Tracked = { who: 'user', id: 1, ...home }
  const riding = orderStatus >= 6 ? positionOf(order.deliveryManLat, order.deliveryManLng) : undefined
  const restaurants = orderStatus < 7
    ? order.orderRestaurantList.flatMap(({ restaurantId, restaurantName, lat, lng }): Tracked[] => {
      const place = positionOf(lat, lng)
      return place ? [{ who: 'restaurant', id: restaurantId, name: restaurantName, label: order.orderStatusDesc, ...place }] : []
    })
    : []
  const rider = riding && { who: 'rider' as const, id: 2, ...riding }
  const { latitude, longitude } = rider ?? (orderStatus < 6 ? restaurants[0] : undefined) ?? user
  return {
    centre: { latitude, longitude },
    markers: [user, ...rider ? [rider] : [], ...restaurants],
    next: rider && (orderStatus === 6 ? restaurants[0] : user),
  }
}
