import { exact } from '../money'
import type { Flag } from '../shops'

/** One line of a cart. */
export interface CartItem {
  /** Tells a line from others like it, on this device only. */
  lineId?: string
  /** The dish, the goods of the mall, or the product of a bought flash sale. */
  dishId: number
  dishName: string
  /** Of one, with its specification and options. */
  dishPrice: number
  dishCount: number
  /** `dishPrice` times `dishCount` with two decimals, and its number. */
  totalAmount?: string
  payAmount?: number
  image: string
  /** The restaurant, or the shop of the mall. */
  restaurantId: number
  restaurantName: string
  categoryId: number | string
  deliveryType: string
  /** The dish's own type, or "seckillProduct", "goods", "goodsSeckillProduct". */
  type?: string
  specId: number | string | null
  dishSpecs: DishSpec[]
  dishItems: CartOption[]
  havePriceDishItems: CartOption[]
  noPriceDishItems: CartOption[]
  /** The specification and the options in words: equal lines say the same. */
  dishExtra: string
  /** What is left of it. */
  goodsStock?: number
  maxOrderNumber?: number
  minOrderNumber?: number
  /** For a New Year dinner. */
  isNewYear?: 'Y'
  /** Was recommended at the checkout of this cart. */
  isRecommend?: 'Y'
  /** A hot deal: one per cart. */
  isSeckillDish?: Flag
  /** Of the deals programme. */
  isKelmoGoods?: Flag
  /** The flash sale that it was bought in, and the usual price. */
  seckillOrderId?: number
  origPrice?: number
  deliveryArea?: string
  /** Alcohol. */
  isSpiritGoods?: Flag
}

export interface DishSpec {
  specId: number | string
  specName: string
  specPrice: number | string
  specCount: 1
  dishId: number | string
  totalAmount: number
}

export interface CartOption {
  itemId: number
  itemName: string
  itemPrice: number
  itemRestaurantPrice?: number
  itemCount: number
  /** The name of the group that it was chosen from. */
  itemType: string
}

export type CartRefusal = { why: 'stock' } | { why: 'most' } | { why: 'limit'; limit: number }

/** What becomes of the lines, or why they stay. */
type Changed = CartItem[] | CartRefusal

/** Taken where nobody says how much is left. */
const USUAL_STOCK = 99
/** No line holds more. */
const MOST = 199

const BOUGHT_DISH = 'seckillProduct'
const BOUGHT_GOODS = 'goodsSeckillProduct'

/** Bought in a flash sale before, and now ordered. Such lines stand first. */
export const isFlashLine = ({ type }: CartItem) => type === BOUGHT_DISH || type === BOUGHT_GOODS

export const countOf = (lines: CartItem[]) => lines.reduce((sum, { dishCount }) => sum + dishCount, 0)
export const totalOf = (lines: CartItem[]) => exact(lines.reduce((sum, { payAmount = 0 }) => sum + payAmount, 0))

export function withTotals(line: CartItem): CartItem {
  const totalAmount = exact(line.dishPrice * line.dishCount).toFixed(2)
  return { ...line, totalAmount, payAmount: Number(totalAmount) }
}

function whyNot({ goodsStock = USUAL_STOCK, maxOrderNumber }: CartItem, count: number): CartRefusal | undefined {
  if (maxOrderNumber && count > maxOrderNumber) return { why: 'limit', limit: maxOrderNumber }
  if (count > goodsStock) return { why: 'stock' }
  if (count > MOST) return { why: 'most' }
}

/** What was bought in a flash sale keeps its price, so it stays apart from what is ordered at the usual one. */
const equal = (one: CartItem, other: CartItem) =>
  one.dishId === other.dishId
  && one.dishExtra === other.dishExtra
  && one.type !== 'FREE_COMBINATION'
  && [one, other].every(({ type }) => type !== BOUGHT_DISH)
  && (one.type === BOUGHT_GOODS) === (other.type === BOUGHT_GOODS)

/** Adds to an equal line, whose price becomes that of the new one, or makes a line of its own. */
export function addLine(lines: CartItem[], added: CartItem): Changed {
  const line = { ...added, goodsStock: added.goodsStock ?? USUAL_STOCK }
  const same = lines.find((each) => equal(each, line))
  if (!same) {
    const refusal = whyNot(line, line.dishCount)
    return refusal ?? (isFlashLine(line) ? [withTotals(line), ...lines] : [...lines, withTotals(line)])
  }

  const isLimited = line.maxOrderNumber || line.minOrderNumber
  const dishCount = same.dishCount + (isLimited ? 1 : line.dishCount || 1)
  const refusal = line.type === BOUGHT_GOODS ? undefined : whyNot(line, dishCount)
  const { dishPrice, dishName, image, restaurantName, restaurantId, categoryId } = line
  const merged = withTotals({
    ...same, dishCount, dishPrice, dishName, image, restaurantName, restaurantId, categoryId,
  })
  return refusal ?? lines.map((each) => (each === same ? merged : each))
}

/** One more of a line. */
export function raiseLine(lines: CartItem[], lineId: string | undefined): Changed {
  const line = lines.find((each) => each.lineId === lineId)
  if (!line) return lines
  const dishCount = line.dishCount + 1
  return whyNot(line, dishCount) ?? lines.map((each) => (each === line ? withTotals({ ...line, dishCount }) : each))
}

/** One fewer of a line. The last one goes, and so does what can't be ordered in a smaller number. */
export function lowerLine(lines: CartItem[], lineId: string | undefined) {
  return lines.flatMap((line) => {
    if (line.lineId !== lineId) return [line]
    const dishCount = line.dishCount - 1
    return dishCount < (line.minOrderNumber || 1) ? [] : [withTotals({ ...line, dishCount })]
  })
}
