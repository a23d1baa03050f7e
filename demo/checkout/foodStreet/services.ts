/*
 * Answers two GET routes about the areas whose restaurants deliver together: one with the cuisines
 * of each area, one with its restaurants and some of their dishes. Both start from areasFor, which
 * groups the restaurants around the phone by area, and describe the area itself with areaOf. The
 * table of areas ties each id to a name, a street to draw and, for some, a minimum amount.
 */
import { type Context, Hono } from 'hono'
import type { CombineArea, getAreaCuisines, getAreas } from '@/checkout/foodStreet/services'
import type { RankedRestaurant } from '@/home/services'
import { answer } from '../../server/answer.ts'
import type { Bilingual, Text } from '../../server/language.ts'
import { only } from '../../server/only.ts'
import { markersOf, queryOf, textFor } from '../../server/request.ts'
import { type NearbyRestaurant, restaurantsAround } from '../../world/catalogue/around.ts'
import { chinatownArea, harbourArea } from '../../world/catalogue/known.ts'
import { sorted } from '../../world/catalogue/listing.ts'
import { bySales } from '../../world/catalogue/menu.ts'
import { rounds } from '../../world/catalogue/rounds.ts'
import type { World } from '../../world/world.ts'
import { isNamed } from '../lines.ts'
import type { Street } from './pictures.ts'

/** The areas whose restaurants deliver together. */
export const areas: { areaId: number; areaName: Text; street: Street; minOrderAmount?: number }[] = [
  { areaId: chinatownArea, areaName: { en: 'Chinatown', zh: '牛车水' }, street: 'shophouses' },
  { areaId: harbourArea, areaName: { en: 'Shenton Way', zh: '珊顿道' }, street: 'towers', minOrderAmount: 25 },
]

/** How many dishes of each restaurant are shown. */
const SHOWN = 6

/**
 * The distance is in metres and is rounded to a tenth of a kilometre: 1,260 becomes 13 and then
 * 1.3. Dishes are sorted with toSorted, which leaves the catalogue's menu in its own order, and
 * the cut to six comes after the rounds are flattened, so it counts for the whole restaurant.
 */
const areaRestaurant = ({ record, menu, distance }: NearbyRestaurant): Bilingual<RankedRestaurant> => ({
  ...only(record, ['restaurantId', 'restaurantName', 'imgBrand', 'rating', 'deliveryTime']),
  distanceInKm: Math.round(distance / 100) / 10,
  // The best of each category, then the second best.
  dishs: rounds(menu.map(({ dishList }) => dishList.toSorted(bySales)))
    .flat()
    .slice(0, SHOWN)
    .map((dish) => only(dish, ['dishId', 'dishName', 'dishNameEn', 'dishPrice', 'dishImgs'])),
})

/** The areas that deliver to the phone, with their restaurants. */
export function foodStreetServices(world: World) {
  function areasFor(c: Context) {
    // Sorted once before the grouping. The filter below keeps this order, so it holds within each
    // area too.
    const around = sorted(restaurantsAround(world.catalogue.all, markersOf(c), world.clock.now()))
    // An area appears only if at least one of its restaurants is around the phone. This looks at
    // all of them, before any choice of cuisine.
    return areas
      .map((area) => ({ ...area, restaurants: around.filter(({ areaId }) => areaId === area.areaId) }))
      .filter(({ restaurants }) => restaurants.length)
  }

  // The path fits the picture route of the checkout, which takes a street and a name. The name is
  // in the reader's language and is encoded to stay one part of the path: "Shenton Way" becomes
  // "Shenton%20Way".
  const areaOf = (c: Context, { areaId, areaName, street, minOrderAmount }: (typeof areas)[number]) => ({
    areaId,
    areaName,
    adImage: `street/${street}/${encodeURIComponent(textFor(c, areaName))}`,
    minOrderAmount,
  })

  return new Hono()
    .get('/combineorder/cuisines/list', (c) =>
      answer<typeof getAreaCuisines>(c, {
        combineOrderAreaList: areasFor(c).map(({ restaurants, ...area }): Bilingual<CombineArea> => ({
          ...areaOf(c, area),
          cuisinesList: [...new Set(restaurants.flatMap(({ record }) => record.cuisines))],
        })),
      }),
    )
    .get('/combineorder/area', (c) => {
      const { cuisine } = queryOf<typeof getAreas>(c)
      // Without a cuisine every restaurant passes. With one, a single matching name is enough, in
      // whichever language it was sent.
      const isOfCuisine = ({ record }: NearbyRestaurant) =>
        !cuisine || record.cuisines.some((name) => isNamed(name, cuisine))
      // The cuisine narrows the restaurants within an area but never removes the area, even when
      // none of them match.
      return answer<typeof getAreas>(c, {
        combineOrderAreaList: areasFor(c).map(({ restaurants, ...area }): Bilingual<CombineArea> => ({
          ...areaOf(c, area),
          restaurantList: restaurants.filter(isOfCuisine).map(areaRestaurant),
        })),
      })
    })
}
