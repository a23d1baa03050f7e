import { endpoint } from '@/app/services/http'
import type { RankedRestaurant } from '@/home/services'

interface Favourite extends Omit<RankedRestaurant, 'dishs'> {
  dishList?: RankedRestaurant['dishs']
}

/** The restaurants that the user keeps. One may come several times. */
export const getFavourites = endpoint<{ userId: number }, Favourite[]>({
  base: 'restaurantAddress',
  get: 'analysis/restaurant/myfavorite',
  quiet: true,
})
