import { computed } from 'vue'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import { usePlace } from '../place/store'
import { track } from '../reports'
import type { CartRecord } from './cart'
import { addLine, lowerLine, raiseLine, redeemLine, takeLines, type CartItem, type CartRefusal } from './lines'
import { policyOf } from './policies'
import { useCarts } from './store'

function textOf(refusal: CartRefusal) {
  switch (refusal.why) {
    case 'stock':
      return t('shop.stockN')
    case 'most':
      return t('fixed.cartMost')
    case 'hotDeal':
      return t('fixed.oneHotDeal')
    case 'limit':
      return t('fixed.cartLimit', { limit: refusal.limit })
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
 * One cart, by its key (see `cartKey`), wherever the user is and wherever the order goes. What can't be done is told to
 * the user, and answered.
 */
export function useCart(skey: string) {
  const carts = useCarts()
  const policy = policyOf(skey)
  const opened = carts.cityOf(skey)
  const city = computed<string>((before = opened) => carts.cityOf(skey, before))
  const cart = computed(() => carts.find(city.value, skey))

  /** As they are now, also where another window has changed them. */
  const latest = () => carts.read(city.value, skey)

  function keep(lines: CartItem[] | CartRefusal, record?: CartRecord) {
    if ('why' in lines) {
      showToast(textOf(lines))
      return lines
    }
    carts.write(city.value, skey, lines, record)
  }

  const named = (line: CartItem) => ({ ...line, lineId: Math.random().toString(36).slice(2) })

  return {
    lines: computed(() => cart.value.shopcartData),
    /** Whom the lines are from: first the restaurant or shop whose cart it is; in areas and groups as they came. */
    shops: computed(() => cart.value.shops),
    add(line: CartItem, record: CartRecord) {
      if (policy.reports) report(line)
      return keep(addLine(latest(), named(line), policy), record)
    },
    redeem: (line: CartItem, record: CartRecord) => keep(redeemLine(latest(), named(line)), record),
    raise: ({ lineId }: CartItem) => keep(raiseLine(latest(), lineId, policy)),
    lower: ({ lineId }: CartItem) => keep(lowerLine(latest(), lineId)),
    /** Keeps these lines alone: some of its own, or what services answer to `sentLines`, as after a stock check. */
    take: (lines: CartItem[]) => keep(takeLines(latest(), lines)),
    /** Takes these lines out, and no other one. */
    remove: (lines: CartItem[]) => keep(latest().filter(({ lineId }) => !lines.some((line) => line.lineId === lineId))),
    clear: () => keep([]),
    /** Keeps what is known of a restaurant or shop up to date. */
    renew: (record: CartRecord) => keep(latest(), record),
  }
}
