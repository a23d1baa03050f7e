import type { MallShop, Restaurant } from '../shops'
import type { CartItem } from './lines'

export type CartRecord = Restaurant | MallShop

/** What is ordered together. */
export interface Cart {
  /** In the order of display. */
  shopcartData: CartItem[]
  /** Whom the lines are from, by id. */
  records: Record<number, CartRecord>
}

export const emptyCart: Cart = { shopcartData: [], records: {} }

type Keyed = Pick<MallShop, 'shopId'> | Pick<Restaurant, 'restaurantId' | 'combineOrderAreaId'>

function ownerKey(owner: Keyed) {
  if ('shopId' in owner) return `s${owner.shopId}`
  return owner.combineOrderAreaId ? `a${owner.combineOrderAreaId}` : `r${owner.restaurantId}`
}

/** The key of a cart: a shop's, an area's or a restaurant's. New Year dinners have their own. */
export const cartKey = (owner: Keyed, isNewYear = false) => (isNewYear ? 'newYear' : '') + ownerKey(owner)

/** Whom a cart's lines are from, in the order in which they came. */
export const shopsOf = ({ shopcartData, records }: Cart) =>
  [...new Set(shopcartData.map(({ restaurantId }) => restaurantId))].flatMap((id) => records[id] ?? [])

/** Keeps with a cart what is known of a restaurant or shop. */
export function withRecord(cart: Cart, record?: CartRecord): Cart {
  if (!record) return cart
  const id = 'shopId' in record ? record.shopId : record.restaurantId
  return { ...cart, records: { ...cart.records, [id]: record } }
}
