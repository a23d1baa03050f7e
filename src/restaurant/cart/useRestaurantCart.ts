import { computed, watch } from 'vue'
import { cartKeyOf, isFlashLine, readCartKey, useCart, type CartItem } from '@/app/carts'
import { currencyOf } from '@/app/place/currencyOf'
import type { Restaurant } from '@/app/shops'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { groupPolicy, storefrontPolicy } from '../dish/dishChoice'
import { lineToday } from '../dish/lineAgain'
import type { Dish } from '../services'
import { refuseIfClosed } from './refuseIfClosed'
import { whyClosed } from './whyClosed'

export type RestaurantCart = ReturnType<typeof useRestaurantCart>

/** The cart for a restaurant's dishes. It is the restaurant's own cart, or another one by its key, such as a group's. */
export function useRestaurantCart(getRestaurant: () => Restaurant, { cartKey = cartKeyOf(getRestaurant()) } = {}) {
  const restaurant = computed(getRestaurant)
  const { kind, isNewYear } = readCartKey(cartKey)
  const policy = kind === 'group' ? groupPolicy : storefrontPolicy
  const { lines, add, clear, keepOnly, lower, raise, redeem, remove, renew } = useCart(cartKey)
  watch(restaurant, renew, { immediate: true })

  /** The lines of this restaurant, if several restaurants share the cart. */
  const ownLines = computed(() =>
    kind === 'restaurant'
      ? lines.value
      : lines.value.filter(({ restaurantId }) => restaurantId === restaurant.value.restaurantId),
  )

  /** Adds a dish. Answers `false` if that failed and the user can do something about it. */
  function addDish(line: CartItem) {
    const refusal = add({ ...line, isNewYear }, restaurant.value)
    if (!refusal) showToast(t('tips.addSuccess'), { isOnlyHeard: true })
    return !refusal?.at
  }

  /** Replaces the restaurant's own lines. What was bought in a flash sale stays. */
  function replaceLines(next: CartItem[]) {
    remove(ownLines.value.filter((line) => !isFlashLine(line)))
    for (const line of next) add({ ...line, isNewYear }, restaurant.value)
  }

  /** Gives the lines the prices, the stock and the limits of the menu. */
  function renewLines(menu: Dish[]) {
    if (lines.value.length && menu.length) keepOnly(lines.value.map((line) => lineToday(line, menu, policy)))
  }

  return {
    cartKey,
    isNewYear,
    policy,
    restaurant,
    lines,
    ownLines,
    currency: computed(() => currencyOf(restaurant.value)),
    closed: computed(() => whyClosed(restaurant.value)),
    refuseIfClosed: () => refuseIfClosed(restaurant.value),
    addDish,
    replaceLines,
    redeem: (line: CartItem) => redeem([line], restaurant.value),
    renewLines,
    clear,
    lower,
    raise,
  }
}
