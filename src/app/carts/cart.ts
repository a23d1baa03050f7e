import { minimumIn } from '../place/store'
import type { MallShop, Restaurant } from '../shops'
import { readCartKey } from './key'
import { isFlashLine, type CartItem } from './lines'

/** A restaurant, or a shop of the mall, which lacks some of its fields. */
export type CartRecord = Restaurant | (MallShop & Partial<Omit<Restaurant, keyof MallShop>>)

/** Everything that is ordered together. */
export interface Cart {
  /** In the order of display. */
  shopcartData: CartItem[]
  /**
   * The restaurants or shops of the lines. The owner of the cart comes first, even if none of its own lines are left. In
   * areas and groups the first one that was ordered from comes first.
   */
  shops: CartRecord[]
}

export const emptyCart: Cart = { shopcartData: [], shops: [] }

const idOf = (record: CartRecord) => Number('shopId' in record ? record.shopId : record.restaurantId)

/** Adds the record of a restaurant or shop, or replaces its old one. */
function withRecord(shops: CartRecord[], record: CartRecord) {
  const isSame = (each: CartRecord) => idOf(each) === idOf(record)
  return shops.some(isSame) ? shops.map((each) => (isSame(each) ? record : each)) : [...shops, record]
}

/** The cart with other lines, and perhaps with the newest record of a restaurant or shop. */
export function cartWith(cartKey: string, { shops }: Cart, lines: CartItem[], record?: CartRecord): Cart {
  const { kind, id } = readCartKey(cartKey)
  const records = record ? withRecord(shops, record) : shops
  const isOwn = (each: CartRecord) => (kind === 'restaurant' || kind === 'mall') && idOf(each) === id
  const isOrderedFrom = (each: CartRecord) => lines.some(({ restaurantId }) => restaurantId === idOf(each))
  return {
    shopcartData: lines,
    shops: [...records.filter(isOwn), ...records.filter((each) => !isOwn(each) && isOrderedFrom(each))],
  }
}

type Minimums = Pick<CartRecord, 'city' | 'countryCode'> & {
  minOrderAmount?: number | string
  seckillMinOrderAmount?: number | null
}

/**
 * The minimum order at a restaurant or shop. Shops without one have that of the city. A cart with something from a flash
 * sale may have another one, which is 0 in some shops.
 */
export function minimumOf(shop: Minimums, lines: CartItem[]) {
  const { minOrderAmount, seckillMinOrderAmount: flashMinimum } = shop
  const hasFlashMinimum =
    flashMinimum !== undefined && ('shopId' in shop ? Number(flashMinimum) >= 0 : Number(flashMinimum) > 0)
  const usual = minOrderAmount ?? ('shopId' in shop ? minimumIn(shop) : 0)
  return Number(lines.some(isFlashLine) && hasFlashMinimum ? flashMinimum : usual)
}

/** The minimum order of a cart. Restaurants of one area share that of the city. */
export const minimumOfCart = (cartKey: string, shop: Minimums, lines: CartItem[]) =>
  readCartKey(cartKey).kind === 'area' ? minimumIn(shop) : minimumOf(shop, lines)
