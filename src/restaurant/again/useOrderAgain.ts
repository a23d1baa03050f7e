import { computed, ref, shallowRef, watch } from 'vue'
import type { CartItem } from '@/app/carts'
import type { OrderDish } from '@/app/orders'
import type { Restaurant } from '@/app/shops'
import { showModal, showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { whyNoDish } from '../cart/closedNotice'
import type { Dish } from '../services'
import { dishesAgain, type FewerDish } from './dishesAgain'

interface Again {
  restaurant: () => Restaurant
  /** Empty until it is there. */
  menu: () => Dish[]
  /** What the cart holds of the restaurant. */
  lines: () => CartItem[]
  /** Puts other lines in their place. */
  refill: (lines: CartItem[]) => void
}

/** Fills the cart with the dishes of an earlier order, once the menu tells which of them there still are. */
export function useOrderAgain(ordered: OrderDish[] | undefined, { restaurant, menu, lines, refill }: Again) {
  const isCartOpen = ref(false)
  const fewer = shallowRef<FewerDish[]>([])

  async function orderAgain() {
    const why = whyNoDish(restaurant())
    if (why) return showToast(t(why))
    const again = dishesAgain(ordered!, menu(), restaurant())
    const isKept = (line: CartItem) => again.lines.some(({ dishId, dishExtra, dishCount }) =>
      dishId === line.dishId && dishExtra === line.dishExtra && dishCount >= line.dishCount)
    const losesSome = again.lines.length > 0 && !lines().every(isKept)
    if (losesSome && !await showModal({ content: t('orderAgain.replaces'), showCancel: true })) return
    if (again.lines.length) refill(again.lines)
    fewer.value = again.fewer
    isCartOpen.value = again.lines.length > 0
  }

  const isMenuThere = computed(() => menu().length > 0)
  if (ordered && isMenuThere.value) void orderAgain()
  else if (ordered) watch(isMenuThere, orderAgain, { once: true })
  return { isCartOpen, fewer }
}
