import { computed, ref } from 'vue'
import type { CartItem } from '@/app/carts'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import type { Variant, Product } from './product'

/** The most that can be added at once. */
const MOST = 99

export interface Choice {
  variant: Variant
  count: number
}

/** The variant and the count that the user chooses. What they have in their cart already counts against the stock. */
export function useChoice(getProduct: () => Product, { dishId, lines }: { dishId: number; lines: () => CartItem[] }) {
  // Variants come in another order when their stock has changed.
  const chosen = ref(getProduct().variants[0].id)
  const count = ref(1)
  const variant = computed(
    () => getProduct().variants.find(({ id }) => id === chosen.value) ?? getProduct().variants[0],
  )
  const inCart = computed(
    () => lines().find((line) => line.dishId === dishId && line.dishExtra === variant.value.name)?.dishCount ?? 0,
  )
  const left = computed(() => variant.value.stock - inCart.value)

  return {
    variant,
    count,
    pick({ id }: Variant) {
      chosen.value = id
      count.value = 1
    },
    raise() {
      if (count.value >= left.value) showToast(t('shop.stockN'))
      else if (count.value >= MOST) showToast(t('fixed.cartLimit', { limit: MOST }))
      else count.value++
    },
    lower() {
      if (count.value > 1) count.value--
    },
    reset() {
      count.value = 1
    },
  }
}
