import { sendBehavior, track } from '@/app/reports'
import { open } from '@/kit/pages'
import { storefrontPage } from '@/restaurant/routes'

/** Opens a restaurant that the home tab shows. */
export function openRestaurant(restaurantId: number) {
  track('Index Restaurants more', { shop_id: restaurantId })
  openListed(restaurantId)
}

/** Opens a restaurant of any list. */
export function openListed(restaurantId: number) {
  sendBehavior(restaurantId, 'restaurantList', 'click')
  void open(storefrontPage, { id: restaurantId })
}
