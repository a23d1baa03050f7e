import { sendBehavior, track } from '@/app/reports'
import { open } from '@/kit/pages'
import { storefrontPage } from '@/restaurant/routes'

export function openFromHome(restaurantId: number) {
  track('Index Restaurants more', { shop_id: restaurantId })
  openFromList(restaurantId)
}

export function openFromList(restaurantId: number) {
  sendBehavior(restaurantId, 'restaurantList', 'click')
  void open(storefrontPage, { id: restaurantId })
}
