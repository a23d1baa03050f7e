import { computed, watch } from 'vue'
import { cartKey, minimumOf, totalOf, useCart, type CartItem } from '@/app/carts'
import { currencyOf } from '@/app/currencyOf'
import type { Restaurant } from '@/app/shops'
import type { CheckoutQuery } from '@/checkout/routes'
import { showToast } from '@/kit/dialogs'
import { fetchCode, open } from '@/kit/pages'
import { idle } from '@/kit/timing'
import { t } from '@/locale'
import { lineToday } from '../dish/dishLine'
import type { Dish } from '../services'
import { checkoutLink } from './checkoutLink'
import { closedNotice, whyNoDish } from './closedNotice'
import { promotionHint } from './promotionHint'
import { cartSummary, waysOf } from './summary'

/** The cart of a restaurant, with what its bar shows, and the way to the checkout. */
export function useRestaurantCart(
  restaurant: () => Restaurant,
  { isNewYear, areaName }: Pick<CheckoutQuery, 'isNewYear' | 'areaName'> = {},
) {
  const skey = cartKey(restaurant(), Boolean(isNewYear))
  const { lines, add, clear, lower, raise, remove, renew, take } = useCart(skey)
  watch(restaurant, renew, { immediate: true })

  const currency = computed(() => currencyOf(restaurant()))
  const notice = computed(() => closedNotice(restaurant()))
  /** The restaurant's part of what its area's restaurants deliver together. */
  const ownLines = computed(() => {
    const { combineOrderAreaId, restaurantId } = restaurant()
    return combineOrderAreaId ? lines.value.filter((line) => line.restaurantId === restaurantId) : lines.value
  })
  const summary = computed(() => cartSummary(lines.value, {
    minimum: minimumOf(restaurant(), lines.value),
    mandatoryIds: ownLines.value.length ? restaurant().mandatoryDishs : [],
  }))
  const hint = computed(() => {
    const { hasOffers, total } = summary.value
    return hasOffers && ownLines.value.length
      ? promotionHint(totalOf(ownLines.value), restaurant(), currency.value, total)
      : ''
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

  const linkTo = (isgoPick?: boolean) =>
    checkoutLink(restaurant(), { restaurant: skey, isNewYear, areaName, isgoPick })

  // Whoever fills a cart goes to its checkout next.
  watch(() => lines.value.length > 0, async (isFilled) => {
    if (!isFilled) return
    await idle()
    await fetchCode(linkTo().page).catch(() => undefined)
  }, { immediate: true })

  function checkOut(isgoPick: boolean) {
    const { page, query } = linkTo(isgoPick)
    void open(page, query)
  }

  return {
    lines, ownLines, currency, summary, notice, hint, ways: computed(() => waysOf(restaurant())),
    addDish, refill, clear, lower, raise, followMenu, checkOut,
  }
}
