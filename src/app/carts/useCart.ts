import { computed } from 'vue'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { usePlace } from '../place/store'
import { track } from '../reports'
import { emptyCart, shopsOf, type CartRecord } from './cart'
import { addLine, lowerLine, raiseLine, type CartItem, type CartRefusal } from './lines'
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

/**
 * One cart, by its key. It stays the one of the city in which it was opened, wherever the order goes in the end. What
 * can't be added is told to the user, and answered.
 */
export function useCart(skey: string) {
  const carts = useCarts()
  const city = usePlace().cityKey
  const cart = computed(() => carts.cartsOf(city).value[skey] ?? emptyCart)

  /** As they are now, also where another window has changed them. */
  const latest = () => carts.read(city, skey)

  function keep(lines: CartItem[] | CartRefusal, record?: CartRecord) {
    if ('why' in lines) {
      showToast(textOf(lines))
      return lines
    }
    carts.write(city, skey, lines, record)
  }

  return {
    lines: computed(() => cart.value.shopcartData),
    /** Whom the lines are from. */
    shops: computed(() => shopsOf(cart.value)),
    add(line: CartItem, record: CartRecord) {
      report(line)
      return keep(addLine(latest(), { ...line, lineId: Math.random().toString(36).slice(2) }), record)
    },
    raise: ({ lineId }: CartItem) => keep(raiseLine(latest(), lineId)),
    lower: ({ lineId }: CartItem) => keep(lowerLine(latest(), lineId)),
    clear: () => keep([]),
    /** Keeps what is known of a restaurant or shop up to date. */
    renew: (record: CartRecord) => keep(latest(), record),
  }
}
