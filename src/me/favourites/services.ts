import { endpoint } from '@/app/services/http'
import type { RankedRestaurant } from '@/home/services'

interface Favourite extends Omit<RankedRestaurant, 'dishs'> {
  dishList?: RankedRestaurant['dishs']
}

/** The user's favourite restaurants. The answer may name one several times. */
export const getFavourites = endpoint<{ userId: number }, Favourite[]>({
  base: 'restaurantAddress',
  get: 'analysis/restaurant/myfavorite',
  quiet: true,
})
