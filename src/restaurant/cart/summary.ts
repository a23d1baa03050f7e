import { countOf, isFlashLine, totalOf, type CartItem } from '@/app/carts'
import { exact } from '@/app/money'
import type { Restaurant } from '@/app/shops'

export interface CartSummary {
  total: number
  count: number
  /** What is missing to the minimum order, 0 once it is reached. */
  gap: number
  /** The mandatory dishes that are missing. */
  missing: number[]
  /** Offers hold from the minimum order on, and not beside a dish from a flash sale. */
  hasOffers: boolean
}

export function cartSummary(
  lines: CartItem[],
  { minimum = 0, mandatoryIds = [] }: { minimum?: number; mandatoryIds?: number[] } = {},
): CartSummary {
  const total = totalOf(lines)
  const gap = Math.max(exact(minimum - total), 0)
  return {
    total,
    count: countOf(lines),
    gap,
    missing: mandatoryIds.filter((id) => !lines.some(({ dishId }) => dishId === id)),
    hasOffers: lines.length > 0 && !gap && !lines.some(isFlashLine),
  }
}

/** How an order can reach the user. */
export interface Ways {
  pickup?: boolean
  delivery?: boolean
}

type Served = Partial<Pick<Restaurant, 'canEnjoyInRestaurant' | 'combineOrderAreaId' | 'supportTakeout'>>

/** What is ordered in an area whose restaurants deliver together can't be picked up. */
export const waysOf = ({ canEnjoyInRestaurant, combineOrderAreaId, supportTakeout }: Served): Ways => ({
  pickup: canEnjoyInRestaurant === 1 && !combineOrderAreaId,
  delivery: supportTakeout === 'Y',
})

/**
 * What the cart leads to. Below the minimum an order can only be picked up: where the restaurant delivers too, "either"
 * offers that beside what is missing.
 */
export function nextStep({ count, gap, missing }: CartSummary, { pickup, delivery }: Ways) {
  if (!count) return 'empty'
  if (missing.length) return 'mandatory'
  if (!gap) return 'checkout'
  if (!pickup) return 'more'
  return delivery ? 'either' : 'pickup'
}
