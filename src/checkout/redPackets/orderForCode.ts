import { restaurantsOf, totalOf } from '@/app/carts'
import type { Order } from '../profile'
import type { OrderForCode } from '../routes'

/** Shops of the mall have the numbers from here on. */
const FIRST_SHOP = 100_000

export function orderForCode({ lines, price, currency }: Order): OrderForCode {
  const restaurants = restaurantsOf(lines)
  return {
    dishIds: lines.map(({ dishId }) => dishId),
    orderType: restaurants[0]! >= FIRST_SHOP ? 'shop' : 'restaurant',
    restaurants,
    dishAmount: totalOf(lines),
    deliveryFee: price.forPackets.deliveryFee,
    payAmountOrig: price.order,
    currency,
  }
}
