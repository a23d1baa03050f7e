import type { Position } from '@/kit/device/position'
import { isOpen } from '../../../src/app/shops/openingHours.ts'
import { metresBetween } from '../places.ts'
import type { CatalogueRestaurant } from './restaurant.ts'

/** A restaurant as a phone sees it that is somewhere at some time. */
export interface NearbyRestaurant extends CatalogueRestaurant {
  distance: number
  /** Takes orders now. */
  isOpen: boolean
}

export const takesOrders = ({ record }: CatalogueRestaurant, now: number) =>
  record.inBusiness === 'Y' && record.canOrder === 'Y' && isOpen(record, new Date(now))

/** The restaurants that serve a place. */
export function restaurantsAround(
  all: CatalogueRestaurant[], here: Position & { countryCode: string }, now: number,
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
