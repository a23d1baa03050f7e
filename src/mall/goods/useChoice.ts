import { computed, ref } from 'vue'
import type { CartItem } from '@/app/carts'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import type { Form, Ware } from './ware'

/** The most that can be added at once. */
const MOST = 99

export interface Choice {
  form: Form
  count: number
}

/** The form and the count that the user chooses. What is in the cart already isn't for sale any more. */
export function useChoice(getWare: () => Ware, { dishId, lines }: { dishId: number; lines: () => CartItem[] }) {
  // Forms come in another order when their stock has changed.
  const chosen = ref(getWare().forms[0].id)
  const count = ref(1)
  const form = computed(() => getWare().forms.find(({ id }) => id === chosen.value) ?? getWare().forms[0])
  const inCart = computed(
    () => lines().find((line) => line.dishId === dishId && line.dishExtra === form.value.name)?.dishCount ?? 0,
  )
  const most = computed(() => Math.min(form.value.stock - inCart.value, MOST))

  return {
    form,
    count,
    pick({ id }: Form) {
      chosen.value = id
      count.value = 1
    },
    raise() {
      if (count.value < most.value) count.value++
      else showToast(t('shop.stockN'))
    },
    lower() {
      if (count.value > 1) count.value--
    },
    reset() {
      count.value = 1
    },
  }
}
