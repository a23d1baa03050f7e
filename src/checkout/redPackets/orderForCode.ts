import { restaurantsOf, totalOf } from '@/app/carts'
import { isMallShop } from '@/app/shops'
import type { Order } from '../profile'
import type { OrderForCode } from '../routes'

/** What a promotion code is checked for. */
export function orderForCode({ lines, price, countryCode, currency }: Order): OrderForCode {
  const restaurants = restaurantsOf(lines)
  return {
    dishIds: lines.map(({ dishId }) => dishId),
    orderType: isMallShop(restaurants[0]!) ? 'shop' : 'restaurant',
    restaurants,
    dishAmount: totalOf(lines),
    deliveryFee: price.forPackets.deliveryFee,
    payAmountOrig: price.order,
    countryCode,
    currency,
  }
}
