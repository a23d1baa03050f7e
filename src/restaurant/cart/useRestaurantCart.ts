import { computed, watch } from 'vue'
import { cartKey, useCart, type CartItem } from '@/app/carts'
import type { Restaurant } from '@/app/shops'
import type { CheckoutQuery } from '@/checkout/routes'
import { showToast } from '@/kit/dialogs'
import { open } from '@/kit/pages'
import { t } from '@/locale'
import { currencyOf } from '../currencyOf'
import { whyNotBeside } from '../dish/dishLine'
import { checkoutLink } from './checkoutLink'
import { closedNotice } from './closedNotice'
import { promotionHint } from './promotionHint'
import { cartSummary, minimumOf, waysOf } from './summary'

/** The cart of a restaurant, with what its bar shows, and the way to the checkout. */
export function useRestaurantCart(
  restaurant: () => Restaurant,
  { isNewYear, areaName }: Pick<CheckoutQuery, 'isNewYear' | 'areaName'> = {},
) {
  const skey = cartKey(restaurant(), Boolean(isNewYear))
  const { lines, add, renew, ...changes } = useCart(skey)
  watch(restaurant, renew, { immediate: true })

  const currency = computed(() => currencyOf(restaurant()))
  const summary = computed(() => cartSummary(lines.value, {
    minimum: minimumOf(restaurant(), lines.value), mandatoryIds: restaurant().mandatoryDishs,
  }))

  /** Puts a dish into the cart, or says why that can't be. Answers `false` where another choice might help. */
  function take(line: CartItem) {
    const clash = restaurant().inBusiness === 'Y' ? whyNotBeside(lines.value, line)?.refusal : t('rest.noBusy2')
    if (clash) {
      showToast(clash)
      return false
    }
    const refusal = add({ ...line, isNewYear }, restaurant())
    if (!refusal) showToast(t('tips.addSuccess'))
    return !refusal || refusal.why === 'limit'
  }

  function checkOut(isgoPick: boolean) {
    const { page, query } = checkoutLink(restaurant(), { restaurant: skey, isNewYear, areaName, isgoPick })
    void open(page, query)
  }

  return {
    ...changes,
    lines,
    currency,
    summary,
    ways: computed(() => waysOf(restaurant())),
    notice: computed(() => closedNotice(restaurant())),
    hint: computed(() =>
      (summary.value.hasOffers ? promotionHint(summary.value.total, restaurant(), currency.value) : '')),
    take,
    checkOut,
  }
}
