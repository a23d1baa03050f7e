import { computed } from 'vue'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { usePlace } from '../place/store'
import { track } from '../reports'
import type { CartRecord } from './cart'
import { policyOf } from './cartPolicies'
import {
  addLine,
  keepLines,
  lowerLine,
  raiseLine,
  redeemLines,
  takeOutLines,
  type CartItem,
  type CartRefusal,
} from './lines'
import { useCarts } from './store'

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

const withId = (line: CartItem) => ({ ...line, lineId: Math.random().toString(36).slice(2) })

/**
 * One cart, by its key (see `cartKeyOf`). It stays the same cart when the user moves to another city. A change that can't
 * be made is shown to the user, and answered as a refusal.
 */
export function useCart(cartKey: string) {
  const carts = useCarts()
  const policy = policyOf(cartKey)
  const firstCity = carts.cityOf(cartKey)
  const city = computed<string>((lastCity = firstCity) => carts.cityOf(cartKey, lastCity))
  const cart = computed(() => carts.find(city.value, cartKey))

  /** The lines as they are now, even if another window has just changed them. */
  const latest = () => carts.latestLines(city.value, cartKey)

  function save(lines: CartItem[] | CartRefusal, record?: CartRecord) {
    if ('why' in lines) {
      showToast(t(...lines.why))
      return lines
    }
    carts.write(city.value, cartKey, lines, record)
  }

  return {
    lines: computed(() => cart.value.shopcartData),
    /** The restaurants or shops of the lines. See `Cart` for their order. */
    shops: computed(() => cart.value.shops),
    add(line: CartItem, record: CartRecord) {
      if (policy.reports) report(line)
      return save(addLine(latest(), withId(line), policy), record)
    },
    redeem: (bought: CartItem[], record: CartRecord) => save(redeemLines(latest(), bought.map(withId)), record),
    raise: ({ lineId }: CartItem) => save(raiseLine(latest(), lineId, policy)),
    lower: ({ lineId }: CartItem) => save(lowerLine(latest(), lineId)),
    /** Keeps only these: lines of the cart, or the services' answer to `sentLines`, for instance after a stock check. */
    keepOnly: (lines: CartItem[]) => save(keepLines(latest(), lines)),
    remove: (lines: CartItem[]) => save(latest().filter(({ lineId }) => !lines.some((line) => line.lineId === lineId))),
    /** Takes out what was ordered. What was added since then stays. */
    takeOut: (ordered: CartItem[]) => save(takeOutLines(latest(), ordered)),
    clear: () => save([]),
    /** Replaces the record of a restaurant or shop by its newest one. */
    renew: (record: CartRecord) => save(latest(), record),
  }
}
