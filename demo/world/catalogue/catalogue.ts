import type { SystemConfigAnswer } from '@/app/services/systemConfig'
import { places } from '../places.ts'
import { mallRows } from './mall/index.ts'
import { type CatalogueRestaurant, everyDishOf, restaurantOf, type RestaurantRow } from './restaurant.ts'
import { rows } from './restaurants/index.ts'
import { textOf } from './textOf.ts'

export const noSuchRestaurant = { en: 'This restaurant is no longer here', zh: '该商家不存在' }

/** A further branch of one of Singapore's restaurants, at the next of the known places. */
function branch(number: number): RestaurantRow {
  const originals = rows.filter(
    ({ restaurantId, platformAllowService }) => restaurantId < 200 && platformAllowService !== 'N',
  )
  const { areaId: _, ...row } = originals[number % originals.length]!
  const name = textOf(row.restaurantName)
  const streets = places.filter(({ countryCode }) => countryCode === 'SG')
  return {
    ...row,
    restaurantId: 1000 + number,
    restaurantName: `${name.en} ${number + 1} ${name.zh}${number + 1}号店`,
    street: streets[number % streets.length]!.desc,
    reach: 60_000,
    marks: row.marks?.filter((mark) => mark !== 'mustTry'),
  }
}

/** All restaurants and the mall's shops, as they are in a new world. */
export function createCatalogue(settings: SystemConfigAnswer) {
  const { activeGroupWidget, ...countries } = settings
  const allRows = [...rows]
  const made = new Map<RestaurantRow, CatalogueRestaurant>()

  /** Restaurants are made when they are first asked for: most tests need a few, and one shop has thousands of goods. */
  function madeFrom(row: RestaurantRow) {
    if (!made.has(row)) made.set(row, restaurantOf(row, countries))
    return made.get(row)!
  }
  function byId(id: number) {
    const row = [...allRows, ...mallRows].find(({ restaurantId }) => restaurantId === id)
    return row && madeFrom(row)
  }
  let branches = 0
  return {
    get all() {
      return allRows.map(madeFrom)
    },
    get mall() {
      return mallRows.map(madeFrom)
    },
    /** A restaurant, or a shop of the mall. */
    byId,
    /** Opens further restaurants. */
    grow(by: number) {
      for (const end = branches + by; branches < end; branches++) allRows.push(branch(branches))
    },
    /** A dish, or goods of the mall. */
    dish(restaurantId: number, dishId: number) {
      const restaurant = byId(restaurantId)
      return restaurant && everyDishOf(restaurant).find((dish) => dish.dishId === dishId)
    },
  }
}
