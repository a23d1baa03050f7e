import type { MallShop, Restaurant } from '../shops'
import { withTotals, type CartItem } from './lines'

export type CartRecord = Restaurant | MallShop

/** A cart that has something in it. */
export interface CartBucket {
  /** In the order of display. */
  shopcartData: CartItem[]
  /** Whom the lines are from, by id. */
  records: Record<number, CartRecord>
}

/** The carts of one city, the oldest first. */
export type Carts = Record<string, CartBucket>

type Keyed = Pick<MallShop, 'shopId'> | Pick<Restaurant, 'restaurantId' | 'combineOrderAreaId'>

function ownerKey(owner: Keyed) {
  if ('shopId' in owner) return `s${owner.shopId}`
  return owner.combineOrderAreaId ? `a${owner.combineOrderAreaId}` : `r${owner.restaurantId}`
}

/** The key of a cart: a shop's, an area's or a restaurant's. New Year dinners have their own. */
export const cartKey = (owner: Keyed, isNewYear = false) => (isNewYear ? 'newYear' : '') + ownerKey(owner)

/** Keeps the record of a restaurant or shop with its cart. */
export function withRecord(bucket: CartBucket, record?: CartRecord): CartBucket {
  if (!record) return bucket
  const id = 'shopId' in record ? record.shopId : record.restaurantId
  return { ...bucket, records: { ...bucket.records, [id]: record } }
}

/** Whom a cart's lines are from, in the order in which they came. */
export const restaurantsOf = ({ shopcartData, records }: CartBucket) =>
  [...new Set(shopcartData.map(({ restaurantId }) => restaurantId))].flatMap((id) => records[id] ?? [])

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null

const isLine = (value: unknown) =>
  isRecord(value) && Number(value.dishId) > 0 && Number(value.dishCount) > 0 && Number.isFinite(value.dishPrice)

/** What can be used of carts that the device kept: one damaged line costs no other. */
export function soundCarts(stored: unknown): Carts {
  if (!isRecord(stored)) return {}
  return Object.fromEntries(Object.entries(stored).flatMap(([skey, bucket]) => {
    if (!isRecord(bucket) || !Array.isArray(bucket.shopcartData)) return []
    const lines = (bucket.shopcartData as CartItem[]).filter(isLine).map(withTotals)
    const records = isRecord(bucket.records) ? bucket.records : {}
    return lines.length ? [[skey, { ...bucket, shopcartData: lines, records } as CartBucket]] : []
  }))
}
