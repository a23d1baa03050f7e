import { computed, ref } from 'vue'
import { useCart, type CartItem } from '@/app/carts'
import { showModal, showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import type { CartEntry } from './cartEntry'
import { useTickOfAll } from './useTickOfAll'

/** Lets the user tick lines of several carts and delete them together. */
export function useCartEditing(carts: () => CartEntry[]) {
  const isEditing = ref(false)
  const ticked = ref<string[]>([])
  const lines = computed(() => carts().flatMap((cart) => cart.lines))

  return {
    isEditing,
    ticked,
    isAllTicked: useTickOfAll(ticked, () => lines.value),
    toggle() {
      isEditing.value = !isEditing.value
      ticked.value = []
    },
    async removeTicked() {
      const isTicked = ({ lineId }: CartItem) => ticked.value.includes(lineId!)
      const count = lines.value.filter(isTicked).length
      if (!count) return showToast(t('carts.nothingTicked'))
      const content = t('carts.sureToDelete', { count })
      if (!(await showModal({ title: t('tips.tips'), content, showCancel: true }))) return
      for (const cart of carts()) useCart(cart.key).remove(cart.lines.filter(isTicked))
    },
  }
}
