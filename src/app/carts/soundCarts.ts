import { cartWith, emptyCart, type Cart, type CartRecord } from './cart'
import { withTotals, type CartItem } from './lines'

/** Carts by their keys, the oldest first. */
export type Carts = Record<string, Cart>

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null

const isLine = (value: unknown) =>
  isRecord(value)
  && Number(value.dishId) > 0
  && Number(value.dishCount) > 0
  && Number.isFinite(Number.parseFloat(String(value.dishPrice)))

const listOf = <Item>(value: Item[]) => (Array.isArray(value) ? value : [])

function soundLine(line: CartItem, lineId: string) {
  const dishSpecs = listOf(line.dishSpecs)
  const dishItems = listOf(line.dishItems)
  return withTotals({ ...line, lineId: line.lineId ?? lineId, dishSpecs, dishItems })
}

/** The restaurants or shops of the lines. Earlier versions stored them by their ids. */
function shopsOf({ shops, records }: Record<string, unknown>, lines: CartItem[]) {
  if (Array.isArray(shops)) return shops.filter(isRecord)
  return isRecord(records) ? lines.map(({ restaurantId }) => records[restaurantId]).filter(isRecord) : []
}

/** The usable part of what the device stored. A damaged line takes no other with it. */
export function soundCarts(stored: unknown): Carts {
  if (!isRecord(stored)) return {}
  return Object.fromEntries(
    Object.entries(stored).flatMap(([cartKey, cart]) => {
      if (!isRecord(cart) || !Array.isArray(cart.shopcartData)) return []
      const lines = (cart.shopcartData as CartItem[])
        .filter(isLine)
        .map((line, index) => soundLine(line, `${cartKey} ${index}`))
      const shops = [...new Set(shopsOf(cart, lines))] as unknown[] as CartRecord[]
      return lines.length ? [[cartKey, cartWith(cartKey, { ...emptyCart, shops }, lines)]] : []
    }),
  )
}
