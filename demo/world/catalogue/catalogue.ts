import type { SystemConfigAnswer } from '@/app/systemConfig'
import { restaurantOf } from './restaurant.ts'
import { rows } from './restaurants/index.ts'

/** All restaurants, as they are when the world begins. Their texts hold both languages: `inLanguage` reads them. */
export function createCatalogue(settings: SystemConfigAnswer) {
  const { activeGroupWidget, ...countries } = settings
  const all = rows.map((row) => restaurantOf(row, countries))
  return {
    all,
    byId: (restaurantId: number) => all.find(({ record }) => record.restaurantId === restaurantId),
  }
}
