import { countOf, isFlashLine, totalOf, type CartItem } from '@/app/carts'
import { exact } from '@/app/money'
import type { Restaurant } from '@/app/shops'

export interface CartSummary {
  total: number
  count: number
  /** The amount that is missing to the minimum order. */
  gap: number
  /** The mandatory dishes that are missing. */
  missing: number[]
  /** Offers count once the minimum is reached, but not beside something from a flash sale. */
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

/** The ways in which an order can reach the user. */
export interface Ways {
  pickup?: boolean
  delivery?: boolean
}

type Served = Partial<Pick<Restaurant, 'canEnjoyInRestaurant' | 'combineOrderAreaId' | 'supportTakeout'>>

/** Orders from an area whose restaurants deliver together can't be picked up. */
export const waysOf = ({ canEnjoyInRestaurant, combineOrderAreaId, supportTakeout }: Served): Ways => ({
  pickup: canEnjoyInRestaurant === 1 && !combineOrderAreaId,
  delivery: supportTakeout === 'Y',
})

/**
 * What the user can do next. Below the minimum, an order can only be picked up. "either" means that the user can order
 * more for a delivery, or pick up.
 */
export function nextStep({ count, gap, missing }: CartSummary, { pickup, delivery }: Ways) {
  if (!count) return 'empty'
  if (missing.length) return 'mandatory'
  if (!gap) return 'checkout'
  if (!pickup) return 'more'
  return delivery ? 'either' : 'pickup'
}
