/*
 * Derives what the cart bar shows from a restaurant's cart and record, and opens the checkout. The
 * restaurant comes as a getter, so the computed values follow when it changes. Once the cart has
 * lines, the code of the checkout page is loaded ahead of the tap.
 */
import { computed, watch } from 'vue'
import { minimumOf, totalOf } from '@/app/carts'
import type { Restaurant } from '@/app/shops'
import type { CheckoutQuery } from '@/checkout/routes'
import { fetchCode, open } from '@/kit/pages'
import { idle } from '@/kit/timing'
import { checkoutLink } from './checkoutLink'
import { closedNotice } from './closedNotice'
import { promotionHint } from './promotionHint'
import { cartSummary, waysOf } from './summary'
import { useRestaurantCart } from './useRestaurantCart'

/** A restaurant's cart with what its bar shows, and the way to the checkout. */
export function useCartBar(
  restaurant: () => Restaurant,
  { isNewYear, areaName }: Pick<CheckoutQuery, 'isNewYear' | 'areaName'>,
) {
  const { skey, lines, ownLines, currency, clear, lower, raise } = useRestaurantCart(restaurant, isNewYear)

  // Mandatory dishes are asked for only if the cart has lines of this restaurant; in a shared
  // cart, the lines may all be from others.
  const summary = computed(() =>
    cartSummary(lines.value, {
      minimum: minimumOf(restaurant(), lines.value),
      mandatoryIds: ownLines.value.length ? restaurant().mandatoryDishs : [],
    }),
  )
  // The promotion is measured by this restaurant's own lines, but the small order limit by the
  // total of the whole cart.
  const hint = computed(() => {
    const { hasOffers, total } = summary.value
    return hasOffers && ownLines.value.length
      ? promotionHint(totalOf(ownLines.value), restaurant(), currency.value, total)
      : ''
  })

  const linkTo = (isgoPick?: boolean) => checkoutLink(restaurant(), { restaurant: skey, isNewYear, areaName, isgoPick })

  // Whoever fills a cart goes to its checkout next.
  watch(
    () => lines.value.length > 0,
    async (isFilled) => {
      if (!isFilled) return
      await idle()
      // A failure is ignored, since this only prepares the page that `checkOut` opens later.
      await fetchCode(linkTo().page).catch(() => undefined)
    },
    { immediate: true },
  )

  function checkOut(isgoPick: boolean) {
    const { page, query } = linkTo(isgoPick)
    void open(page, query)
  }

  return {
    lines,
    currency,
    summary,
    hint,
    notice: computed(() => closedNotice(restaurant())),
    ways: computed(() => waysOf(restaurant())),
    clear,
    lower,
    raise,
    checkOut,
  }
}
