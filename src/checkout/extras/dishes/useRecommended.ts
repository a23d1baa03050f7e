import { computed } from 'vue'
import { useCart } from '@/app/carts'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import type { Restaurant } from '@/app/shops'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { useDishOrder } from '@/restaurant/dish/useDishOrder'
import { provideOrdering } from '@/restaurant/menu/ordering'

/** Lets the dishes that a restaurant recommends be ordered where they stand, together with those of another cart. */
export function useRecommended(skey: string, shop: () => Restaurant) {
  const { lines, lower, add } = useCart(skey)
  const currency = computed(() => currencyOf(usePlace()))

  const { choice, show, order, orderChosen } = useDishOrder({
    ownerOf: () => ({ restaurantName: shop().restaurantName }),
    take(line) {
      if (add({ ...line, isRecommend: 'Y' }, shop())) return false
      showToast(t('tips.addSuccess'), { icon: 'success' })
    },
  })
  provideOrdering({ currency, lines, lower, show, order })

  return { lines, currency, choice, orderChosen }
}
