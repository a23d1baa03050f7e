/*
 * Looks up the restaurants of a request and measures how far each is from the user, giving
 * undefined for an empty list or an unknown id.
 */
import type { TimeQuestion } from '@/checkout/time/services'
import type { Position } from '@/kit/device/position'
import type { CatalogueRestaurant } from '../../world/catalogue/restaurant.ts'
import { metresBetween } from '../../world/places.ts'
import type { World } from '../../world/world.ts'
import type { Journey } from '../time/timetable.ts'

type Asked = Partial<Position> & Pick<TimeQuestion, 'restaurants' | 'isAnnualDinner'> & { deliveryType?: string }

/** From where an order comes, and how it reaches the user; nothing where a restaurant is unknown. */
export function journeyOf({ catalogue }: World, asked: Asked): Journey | undefined {
  const restaurants = asked.restaurants.map((id) => catalogue.byId(Number(id)))
  if (!restaurants.length || !restaurants.every((one): one is CatalogueRestaurant => Boolean(one))) return
  const way = asked.deliveryType === 'SELF_PICKUP' ? 'SELF_PICKUP' : 'DELIVERY_TO_HOME'
  // Picking up counts as no distance, and a distance that is NaN becomes 0 too.
  const distances = restaurants.map((each) => (way === 'SELF_PICKUP' ? 0 : Math.round(metresBetween(each, asked)) || 0))
  // With 900 and 2100 metres the distance is 2100, yet a reach of 800 at the first restaurant is
  // enough to be too far.
  return {
    restaurants,
    way,
    distance: Math.max(...distances),
    isTooFar: restaurants.some(({ reach }, i) => distances[i]! > reach),
    isNewYear: asked.isAnnualDinner === 'Y',
  }
}
