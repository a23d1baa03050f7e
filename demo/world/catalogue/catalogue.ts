import type { SystemConfigAnswer } from '@/app/systemConfig'
import { everyDishOf, restaurantOf } from './restaurant.ts'
import { rows } from './restaurants/index.ts'

/** All restaurants, as they are when the world begins. Their texts hold both languages: `inLanguage` reads them. */
export function createCatalogue(settings: SystemConfigAnswer) {
  const { activeGroupWidget, ...countries } = settings
  const all = rows.map((row) => restaurantOf(row, countries))
  const byId = (restaurantId: number) => all.find(({ record }) => record.restaurantId === restaurantId)
  return {
    all,
    byId,
    dish(restaurantId: number, dishId: number) {
      const restaurant = byId(restaurantId)
      return restaurant && everyDishOf(restaurant).find((dish) => dish.dishId === dishId)
    },
  }
}
