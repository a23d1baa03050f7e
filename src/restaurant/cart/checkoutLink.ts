import type { Restaurant } from '@/app/shops'
import { checkoutPage, foodStreetCheckoutPage, type CheckoutQuery } from '@/checkout/routes'
import { islandMinimum } from './promotionHint'
import { waysOf } from './summary'

/** The checkout of a restaurant's cart, and what it is told: by the page, and by the restaurant's record. */
export function checkoutLink(restaurant: Restaurant, handed: CheckoutQuery) {
  const query = { ...handed, selfPickupLabel: restaurant.selfPickupLabel }
  if (restaurant.combineOrderAreaId) return { page: foodStreetCheckoutPage, query }

  const { pickup, delivery } = waysOf(restaurant)
  const selfOnly = restaurant.newYearDinnerDeliverySwitch === 'Y' || (pickup && !delivery)
  return {
    page: checkoutPage,
    query: {
      ...query,
      id: restaurant.restaurantId,
      selfOnly: selfOnly ? 'Y' as const : undefined,
      startSix: islandMinimum(restaurant),
    },
  }
}
