import type { Way } from '@/checkout/ways'
import type { Position } from '@/kit/device/position'
import { insist } from '../server/refusal.ts'
import { noSuchRestaurant } from '../world/catalogue/catalogue.ts'
import { type CatalogueDish, dishesOn } from '../world/catalogue/menu.ts'
import type { CatalogueRestaurant, Timing } from '../world/catalogue/restaurant.ts'
import { metresBetween, nearby, places } from '../world/places.ts'
import type { World } from '../world/world.ts'
import { redeems, type SentLine } from './lines.ts'
import { payCodesAheadIn, payCodesIn } from './pay/payTypes.ts'
import { wayOfMallOrder, ways } from './ways.ts'

/** Whom an order is from, and how it reaches the user. */
export interface Journey {
  /** At least one, all in the same country. Orders from the mall have one shop. */
  restaurants: CatalogueRestaurant[]
  way: Way
  isNewYear: boolean
  timing?: Timing
  /** In metres. */
  distance: number
  /** One of the restaurants doesn't deliver that far, or the address is abroad. */
  isTooFar: boolean
  /** Minutes for cooking and for the ride. Both are 0 for the mall, which delivers on a later day. */
  prepare: number
  ride: number
}

interface Question extends Partial<Position> {
  lines: SentLine[]
  deliveryType?: string
  isAnnualDinner?: string
}

/** No ride counts as longer than this, in metres. */
const FARTHEST = 45_000

function wayOf({ catalogue }: World, restaurant: CatalogueRestaurant, { deliveryType, lines }: Question): Way {
  if (!restaurant.mall) return deliveryType === 'SELF_PICKUP' ? 'pickup' : 'delivery'
  const goodsIn = (lines: SentLine[]) =>
    lines.flatMap(({ dishId, restaurantId }) => catalogue.dish(Number(restaurantId), Number(dishId)) ?? [])
  // What was bought in a flash sale stays in the user's country.
  const [first]: CatalogueDish[] = goodsIn(lines.filter((line) => !redeems(line)))
  const isForChina = lines[0]?.area === 'CN' || first?.deliveryArea?.[0] === 'China'
  return wayOfMallOrder(goodsIn(lines), isForChina)
}

/** The lines without recommended dishes. These come along from other restaurants of the same country. */
function orderedLines({ catalogue }: World, lines: SentLine[]) {
  const restaurantOf = ({ restaurantId }: SentLine) => catalogue.byId(Number(restaurantId))
  const main = lines.find(({ isRecommend }) => isRecommend !== 'Y')
  const country = main && restaurantOf(main)?.record.countryCode
  return lines.filter((line) => {
    const { recommended = [], record } = restaurantOf(line) ?? {}
    const isRecommended = dishesOn(recommended).some(({ dishId }) => dishId === Number(line.dishId))
    return line.isRecommend !== 'Y' || !isRecommended || record?.countryCode !== country
  })
}

export function journeyOf(world: World, question: Question): Journey {
  const { isAnnualDinner, lines, latitude, longitude } = question
  const address = { latitude, longitude }
  const ordered = orderedLines(world, lines)
  const ids = new Set((ordered.length ? ordered : lines).map(({ restaurantId }) => Number(restaurantId)))
  const restaurants = [...ids].flatMap((id) => world.catalogue.byId(id) ?? [])
  insist(ids.size && restaurants.length === ids.size, noSuchRestaurant)

  const [first] = restaurants as [CatalogueRestaurant]
  const way = wayOf(world, first, question)
  const { hasRider } = ways[way]
  const isNewYear = isAnnualDinner === 'Y'
  const distances = restaurants.map((each) => (hasRider ? Math.round(metresBetween(each, address)) || 0 : 0))
  const distance = Math.max(...distances)
  const [closest] = hasRider ? nearby(places, address, 50_000) : []
  const isAbroad = ({ record }: CatalogueRestaurant) =>
    closest !== undefined && closest.countryCode !== record.countryCode
  return {
    restaurants,
    way,
    isNewYear,
    timing: isNewYear ? undefined : first.timing,
    distance,
    isTooFar: restaurants.some((each, i) => distances[i]! > each.reach || isAbroad(each)),
    prepare: first.mall ? 0 : Math.max(...restaurants.map(({ record }) => record.deliveryTime?.dishPrepareTime ?? 0)),
    ride: hasRider && !first.mall ? Math.round(5 + Math.min(distance, FARTHEST) / 300) : 0,
  }
}

/** The ways to pay for an order. */
export const payCodesFor = ({ restaurants: [restaurant], way }: Journey) =>
  (ways[way].isPaidAhead ? payCodesAheadIn : payCodesIn)(restaurant!.record.countryCode)
