import type { CartItem } from '@/app/carts'
import type { Dish, DishDetail } from '@/restaurant/services'
import { textOf } from '../../server/language.ts'
import type { World } from '../../world/world.ts'
import { toCents } from '../money.ts'

export type SentLine = Omit<CartItem, 'lineId'>

/** A line of an order as the catalogue has it now. */
export interface Line {
  sent: SentLine
  dish: Dish
  size?: DishDetail
  /** Of one, with its size and options. */
  price: number
  /** What there is to have of it, for all lines of the same dish or size. */
  stock: { goodsStock?: number }
}

/** Texts come back in the language in which they were read. */
const isNamed = (both: string, name: string) => [both, ...Object.values(textOf(both))].includes(name)

/** Nothing where there is no such dish, size or option any more. */
export function readLine({ catalogue }: World, sent: SentLine): Line | undefined {
  const dish = catalogue.dish(Number(sent.restaurantId), Number(sent.dishId))
  if (!dish) return
  const size = dish.detailList?.find(({ specId, detailName }) =>
    (dish.type === 'FREE_COMBINATION' ? isNamed(detailName, sent.dishExtra) : specId === Number(sent.specId)))
  if (dish.detailList && !size) return

  const options = dish.items?.flatMap(({ itemList }) => itemList) ?? []
  let price = size?.dishPrice ?? dish.dishPrice
  for (const { itemId, itemCount } of sent.dishItems ?? []) {
    const option = options.find((option) => option.itemId === Number(itemId))
    if (!option) return
    price += (option.itemPrice ?? 0) * itemCount
  }
  return { sent, dish, size, price: toCents(price), stock: size?.goodsStock === undefined ? dish : size }
}

export const isSoldOut = (line: Line, lines: Line[]) => {
  const wanted = lines.filter(({ stock }) => stock === line.stock).reduce((sum, { sent }) => sum + sent.dishCount, 0)
  return line.stock.goodsStock !== undefined && wanted > line.stock.goodsStock
}

export const sumOf = (lines: Line[]) => toCents(lines.reduce((sum, { price, sent }) => sum + price * sent.dishCount, 0))
