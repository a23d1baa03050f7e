import type { Cart } from './cart'
import { withTotals, type CartItem } from './lines'

/** By their keys, the oldest first. */
export type Carts = Record<string, Cart>

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null

const isLine = (value: unknown) =>
  isRecord(value) && Number(value.dishId) > 0 && Number(value.dishCount) > 0 && Number.isFinite(value.dishPrice)

/** What can be used of carts that the device kept: one damaged line costs no other. */
export function soundCarts(stored: unknown): Carts {
  if (!isRecord(stored)) return {}
  return Object.fromEntries(Object.entries(stored).flatMap(([skey, cart]) => {
    if (!isRecord(cart) || !Array.isArray(cart.shopcartData)) return []
    const lines = (cart.shopcartData as CartItem[]).filter(isLine).map(withTotals)
    const records = isRecord(cart.records) ? cart.records : {}
    return lines.length ? [[skey, { ...cart, shopcartData: lines, records } as Cart]] : []
  }))
}
