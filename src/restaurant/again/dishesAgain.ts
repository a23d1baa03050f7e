import { addLine, policies, type CartItem } from '@/app/carts'
import type { OrderDish } from '@/app/orders'
import { groupsOf, isCombination, pickSpecification, raiseOption, startChoice } from '../dish/dishChoice'
import { orderLine } from '../dish/dishLine'
import type { Dish } from '../services'

/** The earlier choices on today's menu. Those that it doesn't have any more are left out. */
function choiceAgain({ dishDetailId, dishExtra, dishItems }: OrderDish, dish: Dish) {
  const specification = dish.detailList?.find(
    ({ detailName, specId }) => specId === Number(dishDetailId) || (isCombination(dish) && detailName === dishExtra),
  )
  const start = specification ? pickSpecification(startChoice(dish), specification) : startChoice(dish)
  const options = dishItems.flatMap(({ itemId, itemCount }) => Array<number>(itemCount).fill(itemId))
  return options.reduce((choice, id) => {
    const group = groupsOf(dish).find(({ itemList }) => itemList.some(({ itemId }) => itemId === id))
    const next =
      group
      && raiseOption(
        choice,
        group,
        group.itemList.find(({ itemId }) => itemId === id)!,
      )
    return !next || 'why' in next ? choice : next
  }, start)
}

const countOptions = ({ dishItems }: Pick<CartItem, 'dishItems'>) =>
  dishItems.reduce((sum, { itemCount }) => sum + itemCount, 0)

/**
 * The cart line of a dish at today's price, with as many as the cart takes beside the others. Nothing if the dish has
 * changed.
 */
function lineAgain(ordered: OrderDish, menu: Dish[], restaurantName: string, others: CartItem[]) {
  const dish = menu.find(({ dishId }) => dishId === Number(ordered.dishId))
  const line = dish && orderLine(choiceAgain(ordered, dish), restaurantName)
  if (!line || 'why' in line) return
  if (countOptions(line) !== countOptions(ordered) || line.dishSpecs.length !== ordered.dishSpecs.length) return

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
    const line = lineAgain(dish, menu, restaurantName, lines)
    if (line) lines.push(line)
    const left = line?.dishCount ?? 0
    if (left < dish.dishCount) shortages.push({ dish, left })
  }
  return { lines, shortages }
}
