import { addLine, policies, type CartItem } from '@/app/carts'
import type { OrderDish } from '@/app/orders'

/** Something that can't be ordered as often as last time. */
export interface Shortage {
  dish: OrderDish
  /** How many can be ordered. */
  left: number
}

/** What can be ordered today of an earlier order. */
export interface Again {
  lines: CartItem[]
  shortages: Shortage[]
}

/** The line with as many as last time, or as many as the cart takes beside the others. */
function lineWithMost(line: CartItem, wanted: number, others: CartItem[]) {
  const { dishCount: least } = line
  for (let dishCount = Math.max(least, wanted); dishCount >= least; dishCount--) {
    const again = { ...line, dishCount }
    if (!('why' in addLine(others, again, policies.restaurant))) return again
  }
}

/** Orders everything again that `lineToday` has a cart line for. */
export function orderedAgain(ordered: OrderDish[], lineToday: (dish: OrderDish) => CartItem | undefined): Again {
  const lines: CartItem[] = []
  const shortages: Shortage[] = []
  for (const dish of ordered) {
    const today = lineToday(dish)
    const line = today && lineWithMost(today, dish.dishCount, lines)
    if (line) lines.push(line)
    const left = line?.dishCount ?? 0
    if (left < dish.dishCount) shortages.push({ dish, left })
  }
  return { lines, shortages }
}
