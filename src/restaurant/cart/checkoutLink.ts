/*
 * Picks the checkout page for a cart and builds its query. A mall shop is told by its `shopId`,
 * then a food street by the cart key, and what remains is a single restaurant, the only one to get
 * `id`, `selfOnly` and `startSix`.
 */
import { readCartKey, type CartItem, type CartRecord } from '@/app/carts'
import { checkoutPage, foodStreetCheckoutPage, type CheckoutQuery } from '@/checkout/routes'
import type { Page } from '@/kit/pages'
import { mallCheckoutPage } from '@/mall/routes'
import { islandMinimum } from './promotionHint'
import { waysOf } from './summary'

interface CheckoutLink {
  page: Page<CheckoutQuery>
  query: CheckoutQuery & { mothersday?: string }
}

/** The checkout of a cart, with the page's own query and what it needs to know of the restaurant or shop. */
export function checkoutLink(shop: CartRecord, ofPage: CheckoutQuery, lines: CartItem[] = []): CheckoutLink {
  const { restaurant: cartKey } = ofPage
  if ('shopId' in shop) {
    // The first line with both fields decides. Without one, `area` and therefore `mothersday` stay
    // undefined.
    const area = lines.find(({ mothersday, area }) => mothersday && area)?.area
    const mothersday = area && JSON.stringify({ underActive: true, area })
    return { page: mallCheckoutPage, query: { restaurant: cartKey, mothersday } }
  }

  const query = { ...ofPage, selfPickupLabel: shop.selfPickupLabel }
  const { isNewYear, kind } = readCartKey(cartKey)
  if (kind === 'area') return { page: foodStreetCheckoutPage, query }

  const { pickup, delivery } = waysOf(shop)
  // The switch at 'Y' means that New Year dinners must be fetched; everyday carts of the same
  // restaurant ignore it.
  const isFetched = isNewYear === 'Y' && shop.newYearDinnerDeliverySwitch === 'Y'
  const selfOnly = isFetched || (pickup && !delivery)
  return {
    page: checkoutPage,
    query: {
      ...query,
      id: shop.restaurantId,
      selfOnly: selfOnly ? ('Y' as const) : undefined,
      startSix: islandMinimum(shop),
    },
  }
}
