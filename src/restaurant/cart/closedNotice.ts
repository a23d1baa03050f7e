import type { Restaurant } from '@/app/shops'
import type { MessageKey } from '@/locale'
import { waysOf } from './summary'

/** Why nothing can be ordered at a restaurant, which stands in the place of the cart bar. */
export function closedNotice(restaurant: Restaurant): MessageKey | undefined {
  const { pickup, delivery } = waysOf(restaurant)
  if (restaurant.inBusiness === 'N') return 'rest.noBusy1'
  if (restaurant.canOrder === 'N') return 'rest.noRiderSend'
  if (restaurant.platformAllowService === 'N') return 'rest.notOnSale'
  if (restaurant.beyondDistance === 'Y') return 'rest.notInScope'
  if (!pickup && !delivery) return 'rest.deliAndSelfDisabled'
}

/** The same as an answer to whoever tries to order a dish there. */
export const whyNoDish = (restaurant: Restaurant): MessageKey | undefined =>
  restaurant.inBusiness === 'Y' && restaurant.canOrder === 'Y' ? closedNotice(restaurant) : 'rest.noBusy2'
