import { listEndpoint } from '@/app/services/http'
import { restaurantNumbers } from '@/app/shops'
import type { RankedRestaurant } from '@/home/services'

interface Favourite extends Omit<RankedRestaurant, 'dishs'> {
  dishList?: RankedRestaurant['dishs']
}

/** The user's favourite restaurants. The answer may name one several times. */
export const getFavourites = listEndpoint<{ userId: number }, Favourite>({
  base: 'restaurantAddress',
  get: 'analysis/restaurant/myfavorite',
  numbers: restaurantNumbers,
  quiet: true,
})
