import { sendBehavior, track } from '@/app/reports'
import type { ListedRestaurant } from '@/app/shops'
import { open } from '@/kit/pages'
import { storefrontPage } from '@/restaurant/routes'

/** `listed` is what a list said of the restaurant. The page begins with it. */
export function openFromHome(restaurantId: number, listed?: ListedRestaurant) {
  track('Index Restaurants more', { shop_id: restaurantId })
  openFromList(restaurantId, listed)
}

export function openFromList(restaurantId: number, listed?: ListedRestaurant) {
  sendBehavior(restaurantId, 'restaurantList', 'click')
  void open(storefrontPage, { id: restaurantId }, { listed })
}
