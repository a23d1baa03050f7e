import { endpoint } from '@/app/services/http'
import type { ListedRestaurant } from '@/app/shops'
import type { Dish } from '@/restaurant/services'

interface Favourite extends ListedRestaurant {
  reason?: string
  dishList?: Required<Pick<Dish, 'dishId' | 'dishName' | 'dishThumbs' | 'dishPrice'>>[]
}

/** The restaurants that the user keeps. One may come several times. */
export const getFavourites = endpoint<{ userId: number }, Favourite[]>({
  base: 'restaurantAddress', get: 'analysis/restaurant/myfavorite', quiet: true,
})
