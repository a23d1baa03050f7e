import type { SystemConfigAnswer } from '@/app/services/systemConfig'
import { textOf } from '../../server/language.ts'
import { places } from '../places.ts'
import { everyDishOf, restaurantOf, type RestaurantRow } from './restaurant.ts'
import { rows } from './restaurants/index.ts'

export const noSuchRestaurant = { en: 'This restaurant is no longer here', zh: '该商家不存在' }

/** Singapore's restaurants have so many more branches, one at every known place in turn. */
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

/** All restaurants, as they are when the world begins. Their texts hold both languages: `inLanguage` reads them. */
export function createCatalogue(settings: SystemConfigAnswer) {
  const { activeGroupWidget, ...countries } = settings
  const all = rows.map((row) => restaurantOf(row, countries))
  const byId = (restaurantId: number) => all.find(({ record }) => record.restaurantId === restaurantId)
  let branches = 0
  return {
    all,
    byId,
    /** Opens so many more restaurants. */
    grow(by: number) {
      for (const end = branches + by; branches < end; branches++) all.push(restaurantOf(branch(branches), countries))
    },
    dish(restaurantId: number, dishId: number) {
      const restaurant = byId(restaurantId)
      return restaurant && everyDishOf(restaurant).find((dish) => dish.dishId === dishId)
    },
  }
}
