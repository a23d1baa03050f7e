import { computed, watch } from 'vue'
import { cartKey, useCart, type CartItem } from '@/app/carts'
import { currencyOf } from '@/app/place/currencyOf'
import type { Restaurant } from '@/app/shops'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { lineToday } from '../dish/dishLine'
import type { Dish } from '../services'
import { whyNoDish } from './closedNotice'

/** The cart of a restaurant, and the ways in which its dishes get there. */
export function useRestaurantCart(restaurant: () => Restaurant, isNewYear?: 'Y') {
  const skey = cartKey(restaurant(), Boolean(isNewYear))
  const { lines, add, clear, lower, raise, remove, renew, take } = useCart(skey)
  watch(restaurant, renew, { immediate: true })

  /** The restaurant's part of what its area's restaurants deliver together. */
  const ownLines = computed(() => {
    const { combineOrderAreaId, restaurantId } = restaurant()
    return combineOrderAreaId ? lines.value.filter((line) => line.restaurantId === restaurantId) : lines.value
  })

  /** Puts a dish into the cart, or says why that can't be. Answers `false` where another choice might help. */
  function addDish(line: CartItem) {
    const why = whyNoDish(restaurant())
    if (why) {
      showToast(t(why))
      return false
    }
    const refusal = add({ ...line, isNewYear }, restaurant())
    if (!refusal) showToast(t('tips.addSuccess'))
    return !refusal || refusal.why === 'limit'
  }

  /** Puts other dishes in the place of the restaurant's own. */
  function refill(next: CartItem[]) {
    remove(ownLines.value)
    for (const line of next) add({ ...line, isNewYear }, restaurant())
  }

  /** A kept cart learns from the menu what is left today, and how much of it can be ordered. */
  function followMenu(menu: Dish[]) {
    if (lines.value.length && menu.length) take(lines.value.map((line) => lineToday(line, menu)))
  }

  return {
    skey,
    lines,
    ownLines,
    currency: computed(() => currencyOf(restaurant())),
    addDish,
    refill,
    clear,
    lower,
    raise,
    followMenu,
  }
}
