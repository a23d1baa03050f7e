import type { Position } from '@/kit/device/position'
import { insist } from '../server/refusal.ts'
import { noSuchRestaurant } from '../world/catalogue/catalogue.ts'
import type { CatalogueRestaurant, Timing } from '../world/catalogue/restaurant.ts'
import { metresBetween, nearby, places } from '../world/places.ts'
import type { World } from '../world/world.ts'
import type { SentLine } from './lines.ts'

/** From where an order comes, and how it reaches the user. */
export interface Journey {
  /** At least one, all in the same country. */
  restaurants: CatalogueRestaurant[]
  isPickedUp: boolean
  isNewYear: boolean
  timing?: Timing
  /** In metres. */
  distance: number
  /** Farther than one of them delivers, or across a border. */
  isTooFar: boolean
  /** How long it takes to cook and to bring, in minutes. */
  prepare: number
  ride: number
}

interface Asked extends Partial<Position> {
  lines: SentLine[]
  deliveryType?: string
  isAnnualDinner?: string
}

/** The longest way through the city, in metres. */
const FARTHEST = 45_000

/** What is recommended comes along, whomever it is from. */
export function journeyOf({ catalogue }: World, { lines, deliveryType, isAnnualDinner, ...address }: Asked): Journey {
  const ordered = lines.filter(({ isRecommend }) => isRecommend !== 'Y')
  const ids = new Set((ordered.length ? ordered : lines).map(({ restaurantId }) => Number(restaurantId)))
  const restaurants = [...ids].flatMap((id) => catalogue.byId(id) ?? [])
  insist(ids.size && restaurants.length === ids.size, noSuchRestaurant)

  const isPickedUp = deliveryType === 'SELF_PICKUP'
  const isNewYear = isAnnualDinner === 'Y'
  const distances = restaurants.map((each) => (isPickedUp ? 0 : Math.round(metresBetween(each, address)) || 0))
  const distance = Math.max(...distances)
  const [closest] = isPickedUp ? [] : nearby(places, address, 50_000)
  const isAbroad = ({ record }: CatalogueRestaurant) =>
    closest !== undefined && closest.countryCode !== record.countryCode
  return {
    restaurants,
    isPickedUp,
    isNewYear,
    timing: isNewYear ? undefined : restaurants[0]!.timing,
    distance,
    isTooFar: restaurants.some((each, i) => distances[i]! > each.reach || isAbroad(each)),
    prepare: Math.max(...restaurants.map(({ record }) => record.deliveryTime?.dishPrepareTime ?? 0)),
    // Who is too far away is told with the price.
    ride: isPickedUp ? 0 : Math.round(5 + Math.min(distance, FARTHEST) / 300),
  }
}
