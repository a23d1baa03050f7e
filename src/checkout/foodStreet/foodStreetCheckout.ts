/*
 * Describes to the checkout how a cart shared by several restaurants is timed, quoted, priced,
 * checked and submitted. The functions in the profile run later, with the question or order handed
 * to them. `minimums` is a function for the same reason: it is read at each check, so minimums
 * that arrive late still count.
 */
import { readCartKey } from '@/app/carts'
import { minimumIn } from '@/app/place'
import { cartLines } from '../cartLines'
import { usualObstacles } from '../obstacles'
import { submitOrder } from '../order/services'
import { quotedBy } from '../price/quotedBy'
import { foodStreetPrice } from '../price/rules'
import { getQuote } from '../price/services'
import type { CheckoutProfile, Order } from '../profile'
import { getDeliveryTimes } from '../time/services'
import { belowMinimums, type Minimums } from './minimums'

/** The minimum order of the city that an order comes from, or 0. */
export const minimumOfCity = ({ shops: [shop] }: Order) => (shop ? minimumIn(shop) : 0)

/** The checkout of several restaurants that deliver together. */
export function foodStreetCheckout(cartKey: string, minimums: () => Minimums): CheckoutProfile {
  const source = cartLines(cartKey)
  return {
    source,
    memoryKey: cartKey,
    isNewYear: readCartKey(cartKey).isNewYear,
    ways: ['delivery'],
    hasTableware: source.shops[0]?.countryCode !== 'MY',
    // Restaurant ids are sent as strings, and `deliveryType` is taken out of the question.
    times: ({ deliveryType, restaurants, ...question }) =>
      getDeliveryTimes({ ...question, restaurants: restaurants.map(String) }),
    savesTimeFor: 'takeout_food',
    quote: quotedBy(({ avatarUrl, nickName, orderType, restaurants, ...question }) =>
      getQuote({ ...question, restaurants: restaurants.map(String), deliveryType: '' }),
    ),
    price: foodStreetPrice,
    pay: { without: ['NETS'], addsCash: true },
    obstacles: [(order) => belowMinimums(order, minimums(), minimumOfCity(order)), ...usualObstacles],
    choices: {},
    fields: () => ({}),
    // The fields named here are dropped from what is submitted, and each line is marked as part of
    // a combined order.
    submit: ({ haveConsumeTax, orderDishLists, orderType, packageFee, ...order }) =>
      submitOrder({
        ...order,
        orderDishLists: orderDishLists.map((line) => ({ ...line, isCombine: true })),
      }),
  }
}
