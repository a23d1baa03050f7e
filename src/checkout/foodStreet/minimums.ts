import { totalOf, type CartItem, type CartRecord } from '@/app/carts'
import { exact, money } from '@/app/money'
import type { Obstacle, Order } from '../profile'

/** In this area each restaurant has a minimum order, and orders from several of them have another. */
export const STRICT_AREA = 1002

/** The minimum orders of an area. */
export interface Minimums {
  areaId: number
  ofArea?: number
}

/** An amount, the minimum for it, and how much is missing. */
interface Total {
  total: number
  least: number
  gap: number
}

/** One restaurant's part of an order. */
interface ShopPart extends Total {
  shop: CartRecord
  lines: CartItem[]
  /** The user chose dishes here. A restaurant with nothing but recommended extras has no minimum. */
  isChosen: boolean
}

function totalFrom(least: number, lines: CartItem[]): Total {
  const total = totalOf(lines)
  return { total, least, gap: Math.max(exact(least - total), 0) }
}

/** The amounts of an order: by restaurant, and all together. */
export function partsOf({ lines, shops }: Pick<Order, 'lines' | 'shops'>, { areaId, ofArea = 0 }: Minimums) {
  const isStrict = areaId === STRICT_AREA
  const ofShops = shops.map((shop): ShopPart => {
    const ofShop = lines.filter(({ restaurantId }) => restaurantId === shop.restaurantId)
    const isChosen = ofShop.some(({ isRecommend }) => isRecommend !== 'Y')
    const least = isStrict && isChosen ? Number(shop.minOrderAmount ?? 0) : 0
    return { shop, lines: ofShop, isChosen, ...totalFrom(least, ofShop) }
  })
  const isMixed = ofShops.filter(({ isChosen }) => isChosen).length > 1
  return { ofShops, all: totalFrom(isStrict && isMixed ? ofArea : 0, lines) }
}

/** Why an order is too small: for its city, for one of its restaurants, or for its area. */
export function belowMinimums(
  order: Pick<Order, 'lines' | 'shops' | 'currency'>,
  minimums: Minimums,
  ofCity: number,
): Obstacle | undefined {
  const { ofShops, all } = partsOf(order, minimums)
  if (all.total < ofCity) return { why: ['checkout.minimum', { least: money(ofCity, order.currency) }], at: 'dishes' }
  if (ofShops.some(({ gap }) => gap)) return { why: ['foodStreet.shopBelow'], at: 'dishes' }
  if (all.gap) return { why: ['foodStreet.areaBelow'], at: 'dishes' }
}
