import { sendBehavior, track } from '@/app/reports'
import { useSession } from '@/app/session'
import { open } from '@/kit/pages'
import { storefrontPage } from '@/restaurant/routes'

/** Opens a restaurant that the home tab shows. */
export function openRestaurant(restaurantId: number) {
  track('Index Restaurants more', { user_id: useSession().userId, shop_id: restaurantId })
  sendBehavior(restaurantId, 'restaurantList', 'click')
  void open(storefrontPage, { id: restaurantId })
}
