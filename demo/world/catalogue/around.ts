import type { Position } from '@/kit/device/position'
import { dayAhead } from '../calendar.ts'
import { metresBetween } from '../places.ts'
import { areOpen } from './openings.ts'
import type { CatalogueRestaurant } from './restaurant.ts'

/** A restaurant as a phone sees it, depending on place and time. */
export interface NearbyRestaurant extends CatalogueRestaurant {
  distance: number
  /** Takes orders now. */
  isOpen: boolean
}

/** Shops of the mall take orders around the clock, since they deliver later. */
export function takesOrders(restaurant: CatalogueRestaurant, now: number) {
  const { canOrder, countryCode, inBusiness } = restaurant.record
  const isOpen = restaurant.mall || areOpen(dayAhead(countryCode, now, 0), [restaurant])
  return inBusiness === 'Y' && canOrder === 'Y' && Boolean(isOpen)
}

/** The restaurants that deliver to a place. */
export function restaurantsAround(
  all: CatalogueRestaurant[],
  here: Position & { countryCode: string },
  now: number,
): NearbyRestaurant[] {
  return all
    .filter(({ record }) => record.countryCode === here.countryCode && record.platformAllowService === 'Y')
    .map((restaurant) => ({
      ...restaurant,
      distance: Math.round(metresBetween(restaurant, here)),
      isOpen: takesOrders(restaurant, now),
    }))
    .filter(({ distance, reach }) => distance <= reach)
}
