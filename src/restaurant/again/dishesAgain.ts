import { addLine, policies, type CartItem } from '@/app/carts'
import type { OrderDish } from '@/app/orders'
import { lineAgain } from '../dish/lineAgain'
import type { Dish } from '../services'

/** The cart line of a dish at today's price, with as many as the cart takes beside the others. */
function dishAgain(ordered: OrderDish, menu: Dish[], restaurantName: string, others: CartItem[]) {
  const dish = menu.find(({ dishId }) => dishId === Number(ordered.dishId))
  const line = dish && lineAgain({ ...ordered, specId: ordered.dishDetailId }, dish, restaurantName)
  if (!line) return

  const { dishCount: least } = line
  for (let dishCount = Math.max(least, ordered.dishCount); dishCount >= least; dishCount--) {
    const again = { ...line, dishCount }
    if (!('why' in addLine(others, again, policies.restaurant))) return again
  }
}

/** A dish that can't be ordered as often as last time. */
export interface Shortage {
  dish: OrderDish
  /** How many can be ordered. */
  left: number
}

/** What can be ordered today of the dishes of an earlier order. */
export function dishesAgain(ordered: OrderDish[], menu: Dish[], restaurantName: string) {
  const lines: CartItem[] = []
  const shortages: Shortage[] = []
  for (const dish of ordered) {
    const line = dishAgain(dish, menu, restaurantName, lines)
    if (line) lines.push(line)
    const left = line?.dishCount ?? 0
    if (left < dish.dishCount) shortages.push({ dish, left })
  }
  return { lines, shortages }
}
