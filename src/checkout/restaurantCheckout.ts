import { readCartKey, type CartRecord } from '@/app/carts'
import { waysOf } from '@/restaurant/cart/summary'
import { cartLines } from './cartLines'
import { belowMinimum, lacksMandatoryDish, mixesRestaurants, usualObstacles } from './obstacles'
import { submitOrder } from './order/services'
import { quotedBy } from './price/quotedBy'
import { restaurantPrice } from './price/rules'
import { getPaymentPromotion, getQuote } from './price/services'
import type { CheckoutProfile } from './profile'
import { getDeliveryTimes } from './time/services'
import type { Way } from './ways'

/** The ways that a restaurant offers. Where its record has none, both can be chosen, and the services decide. */
function waysFrom(shop?: CartRecord): Way[] {
  const { delivery, pickup } = waysOf(shop ?? {})
  return delivery === pickup ? ['delivery', 'pickup'] : [delivery ? 'delivery' : 'pickup']
}

export function restaurantCheckout(cartKey: string, { isPickupOnly = false } = {}): CheckoutProfile {
  const source = cartLines(cartKey)
  return {
    source,
    memoryKey: cartKey,
    isNewYear: readCartKey(cartKey).isNewYear,
    ways: isPickupOnly ? ['pickup'] : waysFrom(source.shops[0]),
    namesOnlyWay: true,
    hasTableware: true,
    times: getDeliveryTimes,
    savesTimeFor: 'takeout_food',
    quote: quotedBy(({ transactionId, ...question }) => {
      // The services expect this call before a quote. Its answer isn't needed.
      void getPaymentPromotion({ ...question, payType: 'UNION_PAY_SG' }, { inBackground: true })
      return getQuote({ ...question, transactionId })
    }),
    price: restaurantPrice,
    pay: { without: [], addsCash: false },
    obstacles: [belowMinimum, lacksMandatoryDish, mixesRestaurants, ...usualObstacles],
    choices: {},
    fields: () => ({}),
    submit: submitOrder,
  }
}
