import type { MallShop, Restaurant } from '../shops'
import { readCartKey } from './key'
import { isFlashLine, type CartItem } from './lines'

/** Whom something is from. What only restaurants have, a shop of the mall goes without. */
export type CartRecord = Restaurant | (MallShop & Partial<Omit<Restaurant, keyof MallShop>>)

/** What is ordered together. */
export interface Cart {
  /** In the order of display. */
  shopcartData: CartItem[]
  /**
   * Whom the lines are from. The restaurant or shop whose cart it is stands first, also while nothing of its own is
   * left; in areas and groups they stand in the order in which they came.
   */
  shops: CartRecord[]
}

export const emptyCart: Cart = { shopcartData: [], shops: [] }

const idOf = (record: CartRecord) => Number('shopId' in record ? record.shopId : record.restaurantId)

/** Keeps what is known of a restaurant or shop up to date. */
function withRecord(shops: CartRecord[], record: CartRecord) {
  const isSame = (each: CartRecord) => idOf(each) === idOf(record)
  return shops.some(isSame) ? shops.map((each) => (isSame(each) ? record : each)) : [...shops, record]
}

/** A cart with other lines, and perhaps with news of whom they are from. */
export function cartWith(skey: string, { shops }: Cart, lines: CartItem[], record?: CartRecord): Cart {
  const { kind, id } = readCartKey(skey)
  const known = record ? withRecord(shops, record) : shops
  const isOwn = (each: CartRecord) => (kind === 'restaurant' || kind === 'mall') && idOf(each) === id
  const isOrderedFrom = (each: CartRecord) => lines.some(({ restaurantId }) => restaurantId === idOf(each))
  return {
    shopcartData: lines,
    shops: [...known.filter(isOwn), ...known.filter((each) => !isOwn(each) && isOrderedFrom(each))],
  }
}

interface Minimums {
  minOrderAmount?: number | string
  seckillMinOrderAmount?: number | null
}

/**
 * The minimum order at a restaurant or shop. With something from a flash sale in the cart it may be another one, which
 * a mall shop can lift altogether.
 */
export function minimumOf(shop: Minimums, lines: CartItem[]) {
  const { minOrderAmount, seckillMinOrderAmount: ofFlashSale } = shop
  const isOther = ofFlashSale !== undefined && ('shopId' in shop ? Number(ofFlashSale) >= 0 : Number(ofFlashSale) > 0)
  return Number((lines.some(isFlashLine) && isOther ? ofFlashSale : minOrderAmount) ?? 0)
}
