/*
 * Lets a user order dishes of `shop` into the cart named by `cartKey`. A chosen line is marked as
 * recommended before it enters that cart, and the same `show` and `order` go to `provideOrdering`.
 */
import { computed } from 'vue'
import { useCart } from '@/app/carts'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import type { Restaurant } from '@/app/shops'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { provideOrdering, useDishOrder } from '@/restaurant/dish/ordering'

/** Adds recommended dishes of a restaurant to the cart of another one. */
export function useRecommended(cartKey: string, shop: () => Restaurant) {
  const cart = useCart(cartKey)
  const { lines, lower } = cart
  const currency = computed(() => currencyOf(usePlace()))

  const { choice, show, order, orderChosen } = useDishOrder({
    restaurantNameOf: () => shop().restaurantName,
    add(line) {
      // A truthy answer of `cart.add` ends the attempt: `false` goes back and no toast appears.
      if (cart.add({ ...line, isRecommend: 'Y' }, shop())) return false
      showToast(t('tips.addSuccess'), { isOnlyHeard: true })
    },
  })
  provideOrdering({ currency, lines, lower }, { show, order })

  return { lines, currency, choice, orderChosen }
}
