import { readCartKey } from '@/app/carts'
import { cartLines } from './cartLines'
import { belowMinimum, lacksMandatoryDish, mixesRestaurants, usualObstacles } from './obstacles'
import { submitOrder } from './order/services'
import { restaurantPrice } from './price/rules'
import { getPaymentPromotion, getQuote } from './price/services'
import type { CheckoutProfile } from './profile'
import { getDeliveryTimes } from './time/services'

/** The order of one restaurant's cart. */
export const restaurantCheckout = (skey: string): CheckoutProfile => ({
  source: cartLines(skey),
  memoryKey: skey,
  isNewYear: readCartKey(skey).isNewYear,
  ways: ['delivery', 'pickup'],
  times: getDeliveryTimes,
  async quote(question) {
    // The services want to be asked for this first. What they say is not for now.
    void getPaymentPromotion({ ...question, payType: 'UNION_PAY_SG' }, { silent: true })
    return getQuote(question)
  },
  price: restaurantPrice,
  pay: { without: [], addsCash: false },
  obstacles: [belowMinimum, lacksMandatoryDish, mixesRestaurants, ...usualObstacles],
  submit: submitOrder,
})
