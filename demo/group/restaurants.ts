import type { Place } from '@/app/place'
import { insist } from '../server/refusal.ts'
import { restaurantsAround } from '../world/catalogue/around.ts'
import { noSuchRestaurant } from '../world/catalogue/catalogue.ts'
import { sorted } from '../world/catalogue/listing.ts'
import type { CatalogueRestaurant } from '../world/catalogue/restaurant.ts'
import type { World } from '../world/world.ts'
import type { Group } from './groups.ts'

/** The id of an area that covers the whole city. */
const EVERYWHERE = 1000

const nobodyDelivers = { en: 'Nobody delivers from there to you', zh: '暂无可配送的商家' }

/** The operator's riders deliver from there as soon as the food is ready, so they can also collect from several places. */
const isForRiders = ({ record, timing }: CatalogueRestaurant) =>
  record.canOrder === 'Y' && record.supportTakeout === 'Y' && record.businessMode !== 'SAAS' && !timing

/** What a new group can order from: one restaurant, or those of an area that deliver to the leader. */
export function restaurantsFor(
  { catalogue, clock }: World,
  here: Pick<Place, 'latitude' | 'longitude' | 'countryCode'>,
  { areaId = EVERYWHERE, restaurantId }: { areaId?: number | string; restaurantId?: number | string },
): Pick<Group, 'restaurants' | 'areaId'> {
  if (restaurantId) {
    const restaurant = catalogue.byId(Number(restaurantId))
    insist(restaurant && !restaurant.mall, noSuchRestaurant)
    insist(restaurant.record.canOrder === 'Y' && restaurant.record.supportTakeout === 'Y', nobodyDelivers)
    return { restaurants: [restaurant] }
  }
  const id = Number(areaId)
  const restaurants = sorted(restaurantsAround(catalogue.all, here, clock.now()))
    .filter((one) => (id === EVERYWHERE ? isForRiders(one) : one.areaId === id))
    .map(({ record }) => catalogue.byId(record.restaurantId)!)
  insist(restaurants.length, nobodyDelivers)
  return { restaurants, areaId: id }
}
