import { sendBehavior } from '@/app/reports'
import { open } from '@/kit/pages'
import { mallShopPage } from '@/mall/routes'
import { storefrontPage } from '@/restaurant/routes'
import type { Hit } from './hits'

/** Opens a restaurant or shop, at the tapped dish or goods if there are any. */
export function openHit(hit: Hit, dishId?: number) {
  const { isShop, haveAnnualDinner, restaurantId: id, restaurantName: name } = hit
  if (isShop) return open(mallShopPage, { id, name, goodId: dishId, formPage: dishId ? 'index' : undefined })
  sendBehavior(id, 'search', 'click')
  return open(storefrontPage, { id, dishId, isNewYear: haveAnnualDinner === 'Y' ? 'Y' : undefined }, { listed: hit })
}
