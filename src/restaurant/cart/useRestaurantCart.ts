import { computed, watch } from 'vue'
import { cartKey, readCartKey, useCart, type CartItem } from '@/app/carts'
import { currencyOf } from '@/app/place/currencyOf'
import type { Restaurant } from '@/app/shops'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { lineToday } from '../dish/dishLine'
import type { Dish } from '../services'
import { whyClosed, whyNoDish } from './whyClosed'

export type RestaurantCart = ReturnType<typeof useRestaurantCart>

/** The cart that a restaurant's dishes go into: its own one, or the one with the given key, such as that of a group. */
export function useRestaurantCart(getRestaurant: () => Restaurant, { skey = cartKey(getRestaurant()) } = {}) {
  const restaurant = computed(getRestaurant)
  const { kind, isNewYear } = readCartKey(skey)
  const { lines, add, clear, keepOnly, lower, raise, redeem, remove, renew } = useCart(skey)
  watch(restaurant, renew, { immediate: true })

  /** The restaurant's part of a cart that several restaurants share. */
  const ownLines = computed(() =>
    kind === 'restaurant'
      ? lines.value
      : lines.value.filter(({ restaurantId }) => restaurantId === restaurant.value.restaurantId),
  )

  /** Tells the user if nothing can be ordered at the restaurant, and answers whether that is so. */
  function refuseIfClosed() {
    const refusal = whyNoDish(restaurant.value)
    if (refusal) showToast(t(...refusal.why))
    return Boolean(refusal)
  }

  /** Adds a dish. Answers `false` if that failed and the user can do something about it. */
  function addDish(line: CartItem) {
    const refusal = add({ ...line, isNewYear }, restaurant.value)
    if (!refusal) showToast(t('tips.addSuccess'))
    return !refusal?.at
  }

  /** Replaces the restaurant's own dishes. */
  function replaceDishes(next: CartItem[]) {
    remove(ownLines.value)
    for (const line of next) add({ ...line, isNewYear }, restaurant.value)
  }

  /** Brings the lines up to date with the menu: what is left of a dish, and how much of it an order can hold. */
  function renewLines(menu: Dish[]) {
    if (lines.value.length && menu.length) keepOnly(lines.value.map((line) => lineToday(line, menu)))
  }

  return {
    skey,
    isNewYear,
    restaurant,
    lines,
    ownLines,
    currency: computed(() => currencyOf(restaurant.value)),
    closed: computed(() => whyClosed(restaurant.value)),
    refuseIfClosed,
    addDish,
    replaceDishes,
    redeem: (line: CartItem) => redeem(line, restaurant.value),
    renewLines,
    clear,
    lower,
    raise,
  }
}
