import type { CartItem } from '@/app/carts'
import type { OrderSubmitPayload } from '@/checkout/order/services'
import { redeem } from '../orders/flashDishes.ts'
import { bothOf, type Text, type WithTexts } from '../server/language.ts'
import type { CatalogueDish } from '../world/catalogue/menu.ts'
import { toCents } from '../world/money.ts'
import type { World } from '../world/world.ts'

/** A line as the app sends it, with names in the user's language. Those that the demo makes have them in both. */
export type SentLine = WithTexts<
  Omit<CartItem, 'lineId'>,
  'dishExtra' | 'dishName' | 'itemName' | 'itemType' | 'restaurantName' | 'specName',
  string | Text
>

/** An order as the app sends it. */
export interface SentOrder extends Omit<OrderSubmitPayload, 'orderDishLists'> {
  orderDishLists: SentLine[]
}

/** A line of an order as the catalogue has it now. */
export interface Line {
  sent: SentLine
  dish: CatalogueDish
  size?: NonNullable<CatalogueDish['detailList']>[number]
  /** The price of one, with its size and options. */
  price: number
  /** The record that counts what is left: the size's, the dish's, or that of what the user bought. */
  stock: { goodsStock?: number }
}

/** The app sends names back in the language in which it got them. */
export const isNamed = (text: Text, name: string | Text) =>
  [bothOf(text), ...Object.values(text)].includes(typeof name === 'string' ? name : bothOf(name))

/** Whether a line redeems something that was bought in a flash sale. */
export const redeems = ({ type }: SentLine) => type === 'seckillProduct' || type === 'goodsSeckillProduct'

/** Whether a line was paid before. */
export const isBought = ({ sent }: Line) => redeems(sent)

/** Why a line that redeems something from a flash sale can't. */
export const whyNotRedeemed = (world: World, sent: SentLine, userId: number) =>
  redeems(sent) ? redeem(world, sent, userId).whyNot : undefined

const isCount = (count: unknown) => Number.isInteger(count) && Number(count) > 0

/** A line, unless there is no such dish, size or option any more, or the user didn't buy it. */
export function readLine(world: World, sent: SentLine, userId?: number): Line | undefined {
  const dish = world.catalogue.dish(Number(sent.restaurantId), Number(sent.dishId))
  if (!dish || !isCount(sent.dishCount)) return
  if (redeems(sent)) {
    const { flashDish } = redeem(world, sent, userId)
    return flashDish && { sent, dish, price: flashDish.price, stock: flashDish }
  }
  // From the pages of deals, too, sizes come by their names.
  const isByName = dish.type === 'FREE_COMBINATION' || sent.type === 'live-dish'
  const size = dish.detailList?.find(({ specId, detailName }) =>
    isByName ? isNamed(detailName, sent.dishExtra) : specId === Number(sent.specId),
  )
  if (dish.detailList && !size) return

  const options = dish.items?.flatMap(({ itemList }) => itemList) ?? []
  const chosen = (sent.dishItems ?? []).map(({ itemId, itemCount }) => ({
    option: options.find((option) => option.itemId === Number(itemId)),
    itemCount,
  }))
  if (!chosen.every(({ option, itemCount }) => option && isCount(itemCount))) return
  const price = chosen.reduce(
    (sum, { option, itemCount }) => sum + (option?.itemPrice ?? 0) * itemCount,
    size?.dishPrice ?? dish.dishPrice,
  )
  return { sent, dish, size, price: toCents(price), stock: size?.goodsStock === undefined ? dish : size }
}

export const sumOf = (lines: Line[]) => toCents(lines.reduce((sum, { price, sent }) => sum + price * sent.dishCount, 0))

/** Whether an order has more of something than is left, in all its lines together. */
export function isSoldOut({ stock }: Line, lines: Line[]) {
  const ordered = lines.filter((each) => each.stock === stock).reduce((sum, { sent }) => sum + sent.dishCount, 0)
  return stock.goodsStock !== undefined && ordered > stock.goodsStock
}
