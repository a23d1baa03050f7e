import { isFlashLine, type CartItem, type CartOption, type DishSpec } from '@/app/carts'
import type { Dish } from '../services'
import { type ChoicePolicy, groupsOf, isCombination, pickSpecification, raiseOption, startChoice } from './dishChoice'
import { limitsOf, orderLine } from './dishLine'

/** What was chosen earlier, for an order or for a cart that was stored. */
interface Chosen {
  specId?: number | string | null
  dishExtra: string
  dishSpecs: DishSpec[]
  dishItems: Pick<CartOption, 'itemId' | 'itemCount'>[]
}

const specificationOf = (chosen: Pick<Chosen, 'specId' | 'dishExtra'>, dish: Dish) =>
  dish.detailList?.find(
    ({ detailName, specId }) =>
      specId === Number(chosen.specId) || (isCombination(dish) && detailName === chosen.dishExtra),
  )

/** The earlier choices on today's menu. Those that it doesn't have any more are left out. */
function choiceAgain(chosen: Chosen, dish: Dish, policy?: ChoicePolicy) {
  const specification = specificationOf(chosen, dish)
  const empty = startChoice(dish, policy)
  const start = specification ? pickSpecification(empty, specification) : empty
  const options = chosen.dishItems.flatMap(({ itemId, itemCount }) => Array<number>(itemCount).fill(itemId))
  return options.reduce((choice, id) => {
    const group = groupsOf(dish).find(({ itemList }) => itemList.some(({ itemId }) => itemId === id))
    const option = group?.itemList.find(({ itemId }) => itemId === id)
    const next = group && option && raiseOption(choice, group, option)
    return !next || 'why' in next ? choice : next
  }, start)
}

const countOptions = ({ dishItems }: Pick<Chosen, 'dishItems'>) =>
  dishItems.reduce((sum, { itemCount }) => sum + itemCount, 0)

/** A line with the same choices at today's price. Nothing if the dish has changed. */
export function lineAgain(chosen: Chosen, dish: Dish, restaurantName: string, policy?: ChoicePolicy) {
  const line = orderLine(choiceAgain(chosen, dish, policy), restaurantName)
  const hasAll =
    !('why' in line) && countOptions(line) === countOptions(chosen) && line.dishSpecs.length >= chosen.dishSpecs.length
  return hasAll ? line : undefined
}

/** A line of a stored cart with today's price, stock and limits. */
export function lineToday(line: CartItem, menu: Dish[], policy?: ChoicePolicy): CartItem {
  const dish = isFlashLine(line) ? undefined : menu.find(({ dishId }) => dishId === line.dishId)
  if (!dish) return line
  const again = lineAgain(line, dish, line.restaurantName, policy)
  return { ...line, ...again, ...limitsOf(dish, specificationOf(line, dish)), dishCount: line.dishCount }
}
