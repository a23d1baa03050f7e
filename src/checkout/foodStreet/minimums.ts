import { totalOf, type CartItem, type CartRecord } from '@/app/carts'
import { exact, money } from '@/app/money'
import type { Obstacle, Order } from '../profile'

/** In this area each restaurant keeps its own minimum order, and the area has one for what comes from several. */
const STRICT_AREA = 1002

/** What an order of an area has to reach. */
export interface Minimums {
  areaId: number
  ofArea?: number
  ofCity: number
}

/** What is ordered, and what is missing to the least that can be. */
interface Total {
  total: number
  least: number
  gap: number
}

/** One restaurant's part of an order. */
interface ShopPart extends Total {
  shop: CartRecord
  lines: CartItem[]
  /** Not all of it was only recommended beside what others cook: that needs no minimum. */
  isChosen: boolean
}

function totalFrom(least: number, lines: CartItem[]): Total {
  const total = totalOf(lines)
  return { total, least, gap: Math.max(exact(least - total), 0) }
}

/** An order by its restaurants, and as a whole. */
export function partsOf({ lines, shops }: Pick<Order, 'lines' | 'shops'>, { areaId, ofArea = 0 }: Minimums) {
  const isStrict = areaId === STRICT_AREA
  const ofShops = shops.map((shop): ShopPart => {
    const own = lines.filter(({ restaurantId }) => restaurantId === shop.restaurantId)
    const isChosen = own.some(({ isRecommend }) => isRecommend !== 'Y')
    const least = isStrict && isChosen ? Number(shop.minOrderAmount ?? 0) : 0
    return { shop, lines: own, isChosen, ...totalFrom(least, own) }
  })
  const isMixed = ofShops.filter(({ isChosen }) => isChosen).length > 1
  return { ofShops, all: totalFrom(isStrict && isMixed ? ofArea : 0, lines) }
}

export function belowMinimums(
  order: Pick<Order, 'lines' | 'shops' | 'currency'>,
  minimums: Minimums,
): Obstacle | undefined {
  const { ofShops, all } = partsOf(order, minimums)
  const { ofCity } = minimums
  if (all.total < ofCity) return { why: ['checkout.minimum', { least: money(ofCity, order.currency) }], at: 'dishes' }
  if (ofShops.some(({ gap }) => gap)) return { why: ['foodStreet.shopBelow'], at: 'dishes' }
  if (all.gap) return { why: ['foodStreet.areaBelow'], at: 'dishes' }
}
