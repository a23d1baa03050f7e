import { computed, toValue, type MaybeRefOrGetter } from 'vue'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { usePlace } from '../place/store'
import { track } from '../reports'
import { restaurantsOf, withRecord, type CartBucket, type CartRecord } from './buckets'
import { addLine, countOf, lowerLine, raiseLine, totalOf, type CartItem, type CartRefusal } from './lines'
import { useCarts } from './store'

function textOf(refusal: CartRefusal) {
  switch (refusal.why) {
    case 'stock': return t('shop.stockN')
    case 'most': return t('fixed.cartMost')
    case 'limit': return t('fixed.cartLimit', { limit: refusal.limit })
  }
}

function report(line: CartItem) {
  track('AddToCart', {
    product_id: line.dishId,
    product_name: line.dishName,
    product_tag: '',
    platform_price: line.dishPrice,
    discount_price: line.dishPrice,
    product_quantity: line.dishCount,
    monetary_unit: usePlace().currency,
    shop_id: line.restaurantId,
    shop_name: line.restaurantName,
    cart_entrance: 'flash deal, preorder, daily special, product page, promo page',
    specId: line.specId,
    dishItems: line.dishItems,
  })
}

const empty: CartBucket = { shopcartData: [], records: {} }

/**
 * One cart, by its key. It stays the one of the city in which it was opened, wherever the order goes in the end. What
 * can't be added is told to the user, and answered.
 */
export function useCart(skey: MaybeRefOrGetter<string>) {
  const carts = useCarts()
  const city = usePlace().cityKey
  const bucket = computed(() => carts.cartsOf(city).value[toValue(skey)] ?? empty)
  const lines = computed(() => bucket.value.shopcartData)

  function change(changed: (lines: CartItem[]) => CartItem[] | CartRefusal, record?: CartRecord) {
    let refusal: CartRefusal | undefined
    carts.change(city, toValue(skey), (latest = empty) => {
      const next = changed(latest.shopcartData)
      if (Array.isArray(next)) return withRecord({ ...latest, shopcartData: next }, record)
      refusal = next
      return latest
    })
    if (refusal) showToast(textOf(refusal))
    return refusal
  }

  return {
    lines,
    /** Whom the lines are from; the cart's own restaurant or shop stands first. */
    restaurants: computed(() => restaurantsOf(bucket.value)),
    count: computed(() => countOf(lines.value)),
    total: computed(() => totalOf(lines.value)),
    add(line: CartItem, record: CartRecord) {
      report(line)
      return change((lines) => addLine(lines, { ...line, lineId: Math.random().toString(36).slice(2) }), record)
    },
    raise: ({ lineId }: CartItem) => change((lines) => raiseLine(lines, lineId)),
    lower: ({ lineId }: CartItem) => change((lines) => lowerLine(lines, lineId)),
    clear: () => change(() => []),
    /** Keeps what is known of a restaurant or shop up to date. */
    renew: (record: CartRecord) => change((lines) => lines, record),
  }
}
