import { isFlashLine, type CartItem } from '@/app/carts'
import type { Restaurant } from '@/app/shops'
import { checkoutPage, foodStreetCheckoutPage, type CheckoutQuery } from '@/checkout/routes'
import type { MessageKey } from '@/locale'
import { islandMinimum, promotionHint } from './promotionHint'
import { cartSummary, minimumOf, type Ways } from './summary'

export const waysOf = ({ canEnjoyInRestaurant, supportTakeout }: Restaurant): Ways => ({
  pickup: canEnjoyInRestaurant === 1,
  delivery: supportTakeout === 'Y',
})

/** Why nothing can be ordered here, which stands in the place of the cart bar. */
export function closedNotice(restaurant: Restaurant): MessageKey | undefined {
  const { pickup, delivery } = waysOf(restaurant)
  if (restaurant.inBusiness === 'N') return 'rest.noBusy1'
  if (restaurant.canOrder === 'N') return 'rest.noRiderSend'
  if (restaurant.platformAllowService === 'N') return 'rest.notOnSale'
  if (restaurant.beyondDistance === 'Y') return 'rest.notInScope'
  if (!pickup && !delivery) return 'rest.deliAndSelfDisabled'
}

/** What stands at the bottom of a restaurant's page: what the cart bar takes. */
export function bottomOf(restaurant: Restaurant, lines: CartItem[], currency: string) {
  const minimum = minimumOf(restaurant, lines)
  const summary = cartSummary(lines, { minimum, mandatoryIds: restaurant.mandatoryDishs })
  const hasOffers = summary.count && !summary.gap && !lines.some(isFlashLine)
  return {
    summary,
    hint: hasOffers ? promotionHint(summary.total, restaurant, currency) : '',
    ways: waysOf(restaurant),
    notice: closedNotice(restaurant),
  }
}

/** The checkout of a cart, and what it is told: what is handed over, and what the restaurant's record says. */
export function checkoutOf(restaurant: Restaurant, handed: CheckoutQuery) {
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
