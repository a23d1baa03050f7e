import { exact } from '../money'
import type { Refusal } from '../refusal'
import type { Flag } from '../shops'
import type { CartPolicy } from './cartPolicies'

/** One line of a cart. */
export interface CartItem {
  /** Every line of a cart has an id of its own. Services don't know it. */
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
  specId?: number | string | null
  dishSpecs: DishSpec[]
  dishItems: CartOption[]
  havePriceDishItems: CartOption[]
  noPriceDishItems: CartOption[]
  /** The specification and the options in words. */
  dishExtra: string
  /** The stock of the dish, or of its specification. */
  goodsStock?: number
  /** All specifications share the `goodsStock`. Services don't know this field. */
  sharesStock?: true
  /** How many of the dish an order can include, with any options. */
  maxOrderNumber?: number
  minOrderNumber?: number
  /** For a New Year dinner. */
  isNewYear?: 'Y'
  /** Several restaurants cook for the order. */
  isCombine?: true
  /** It was recommended at the checkout of this cart. */
  isRecommend?: 'Y'
  /** A hot deal: one per cart. */
  isSeckillDish?: Flag
  /** Of the deals programme. */
  isKelmoGoods?: Flag
  /** The purchase in a flash sale that it comes from, and the usual price. */
  seckillOrderId?: number
  origPrice?: number
  deliveryArea?: string
  /** Goods of the Mother's Day campaign, and the country where it delivers them. */
  mothersday?: true
  area?: string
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

/** Why a cart can't be changed. `at` is what the user could change instead. */
export type CartRefusal = Refusal<'dish' | 'cart'>

const tooFewInStock: CartRefusal = { why: ['shop.stockN'], at: 'dish' }
const secondHotDeal: CartRefusal = { why: ['fixed.oneHotDeal'], at: 'cart' }
const beyondMost: CartRefusal = { why: ['fixed.cartMost'] }
const beyondLimit = (limit: number): CartRefusal => ({ why: ['fixed.cartLimit', { limit }] })

/** The lines after a change, or why they stay. */
type Changed = CartItem[] | CartRefusal

/** The stock of a dish whose record has none. */
const USUAL_STOCK = 99

const BOUGHT_DISH = 'seckillProduct'
const BOUGHT_GOODS = 'goodsSeckillProduct'

/** It was bought in a flash sale earlier and is ordered now. Such lines come first. */
export const isFlashLine = ({ type }: Pick<CartItem, 'type'>) => type === BOUGHT_DISH || type === BOUGHT_GOODS

/** Whether something of the deals programme is in the cart. */
export const hasDeals = (lines: CartItem[]) => lines.some(({ isKelmoGoods }) => isKelmoGoods === 'Y')

export const countOf = (lines: CartItem[]) => lines.reduce((sum, { dishCount }) => sum + dishCount, 0)
export const restaurantsOf = (lines: CartItem[]) => [...new Set(lines.map(({ restaurantId }) => restaurantId))]
export const totalOf = (lines: CartItem[]) => exact(lines.reduce((sum, { payAmount = 0 }) => sum + payAmount, 0))

/** A line with its totals. Ids and prices that came as text become numbers. */
export function withTotals(line: CartItem): CartItem {
  const dishPrice = Number(line.dishPrice)
  const dishCount = Number(line.dishCount)
  const totalAmount = exact(dishPrice * dishCount).toFixed(2)
  return {
    ...line,
    dishId: Number(line.dishId),
    restaurantId: Number(line.restaurantId),
    dishPrice,
    dishCount,
    totalAmount,
    payAmount: Number(totalAmount),
    goodsStock: line.goodsStock ?? USUAL_STOCK,
  }
}

/** Lines as services know them. Every call that sends lines uses this. */
export const sentLines = (lines: CartItem[]) => lines.map(({ lineId, sharesStock, ...line }) => line)

/** The chosen specification: its id, or its name in a combination, whose lines have no id for it. */
const specificationOf = ({ dishExtra, specId, type }: CartItem) =>
  type === 'FREE_COMBINATION' ? dishExtra : String(specId ?? '')

/** The options, in any order. The same option in another group is another option. */
const optionsOf = ({ dishItems = [] }: CartItem) =>
  dishItems
    .map(({ itemType, itemId, itemCount }) => `${itemType} ${itemId} ${itemCount}`)
    .sort()
    .join()

/** The same dish with the same choices. */
const isSameChoice = (one: CartItem, other: CartItem) =>
  one.dishId === other.dishId && specificationOf(one) === specificationOf(other) && optionsOf(one) === optionsOf(other)

/** Whether one line can take up another. What was bought in a flash sale keeps its price, so it stays apart. */
const canMerge = (line: CartItem, added: CartItem) =>
  isSameChoice(line, added)
  && line.dishExtra === added.dishExtra
  && line.type !== 'FREE_COMBINATION'
  && [line, added].every(({ type }) => type !== BOUGHT_DISH)
  && (line.type === BOUGHT_GOODS) === (added.type === BOUGHT_GOODS)
  && line.seckillOrderId === added.seckillOrderId

/** The lines that share the limit of a dish. What was bought in a flash sale doesn't count. */
const linesOfDish = (lines: CartItem[], line: CartItem) =>
  isFlashLine(line) ? [line] : lines.filter((each) => each.dishId === line.dishId && !isFlashLine(each))

/** The limit and the stock of a dish count for all its lines together. */
function whyTooMany(lines: CartItem[], line: CartItem, { testsStock }: CartPolicy): CartRefusal | undefined {
  const { goodsStock = USUAL_STOCK, maxOrderNumber: limit, sharesStock } = line
  const ofDish = linesOfDish(lines, line)
  const ofStock = sharesStock ? ofDish : ofDish.filter((each) => specificationOf(each) === specificationOf(line))
  if (limit && countOf(ofDish) > limit) return beyondLimit(limit)
  if (testsStock && countOf(ofStock) > goodsStock) return tooFewInStock
}

/** An order can include one hot deal, and no dish from a flash sale with it. */
function whyDealsClash(lines: CartItem[], added: CartItem, { oneHotDeal }: CartPolicy): CartRefusal | undefined {
  const isHot = added.isSeckillDish === 'Y'
  const clashes = lines.some(({ dishId, isSeckillDish }) =>
    isSeckillDish === 'Y' ? isHot || added.type === BOUGHT_DISH : isHot && dishId === added.dishId,
  )
  return oneHotDeal && (clashes || (isHot && added.dishCount > 1)) ? secondHotDeal : undefined
}

const replaced = (lines: CartItem[], line: CartItem, by: CartItem[]) =>
  lines.flatMap((each) => (each === line ? by : [each]))

/** Adds to the line of the same dish, which gets the newest price and stock. Without one, a new line is made. */
export function addLine(lines: CartItem[], added: CartItem, policy: CartPolicy): Changed {
  const line = withTotals(added)
  const refusal = whyDealsClash(lines, line, policy)
  if (refusal) return refusal

  const same = lines.find((each) => canMerge(each, line))
  if (!same) {
    const next = isFlashLine(line) ? [line, ...lines] : [...lines, line]
    return whyTooMany(next, line, policy) ?? next
  }
  const { lineId, isRecommend } = same
  const isLimited = line.maxOrderNumber || line.minOrderNumber
  const dishCount = same.dishCount + (isLimited ? 1 : line.dishCount || 1)
  const merged = withTotals({ ...same, ...line, lineId, isRecommend, dishCount })
  const next = replaced(lines, same, [merged])
  return (isFlashLine(merged) ? undefined : whyTooMany(next, merged, policy)) ?? next
}

const lineWith = (lines: CartItem[], lineId: string | undefined) => lines.find((line) => line.lineId === lineId)

/** What an order can include from flash sales is limited, so this replaces what was there of it. */
export const redeemLines = (lines: CartItem[], bought: CartItem[]) => [
  ...bought.map(withTotals),
  ...lines.filter((each) => !isFlashLine(each)),
]

/** One more of a line. */
export function raiseLine(lines: CartItem[], lineId: string | undefined, policy: CartPolicy): Changed {
  const line = lineWith(lines, lineId)
  if (!line) return lines
  const raised = withTotals({ ...line, dishCount: line.dishCount + 1 })
  const next = replaced(lines, line, [raised])
  return (
    whyDealsClash(lines, line, policy)
    ?? whyTooMany(next, raised, policy)
    ?? (raised.dishCount > policy.most ? beyondMost : next)
  )
}

/** One fewer of a line. The line goes if that is less than can be ordered. */
export function lowerLine(lines: CartItem[], lineId: string | undefined) {
  const line = lineWith(lines, lineId)
  if (!line) return lines
  const dishCount = line.dishCount - 1
  return replaced(lines, line, dishCount < (line.minOrderNumber || 1) ? [] : [withTotals({ ...line, dishCount })])
}

const isSameLine = (one: CartItem, other: CartItem) =>
  isSameChoice(one, other) && one.type === other.type && one.seckillOrderId === other.seckillOrderId

/** Takes out what was ordered, as many of each. */
export const takeOutLines = (lines: CartItem[], ordered: CartItem[]) =>
  ordered.map(withTotals).reduce((left, line) => {
    const same = left.find((each) => isSameLine(each, line))
    if (!same) return left
    const dishCount = same.dishCount - line.dishCount
    return replaced(left, same, dishCount > 0 ? [withTotals({ ...same, dishCount })] : [])
  }, lines)

/** The fields that an answer fills. The others stay as they were. */
const filledFields = (answer: CartItem) =>
  Object.fromEntries(Object.entries(answer).filter(([, value]) => value != null && value !== ''))

/** Ways to tell whether a given line is one of the cart's, the surest first. Services may put options into other words. */
const matches = [
  (line: CartItem, given: CartItem) => line.lineId === given.lineId,
  (line: CartItem, given: CartItem) => !given.lineId && isSameChoice(line, withTotals(given)),
  (line: CartItem, given: CartItem) => !given.lineId && line.dishId === Number(given.dishId),
]

/** Keeps the given lines only: lines of the cart, or the answer to `sentLines`, which may have fewer or other prices. */
export function keepLines(lines: CartItem[], given: CartItem[]) {
  const unmatched = new Set(given)
  const matched = new Map<CartItem, CartItem>()
  for (const isMatch of matches) {
    for (const line of lines) {
      const match = matched.has(line) ? undefined : [...unmatched].find((each) => isMatch(line, each))
      if (!match) continue
      matched.set(line, match)
      unmatched.delete(match)
    }
  }
  return lines.flatMap((line) => {
    const match = matched.get(line)
    if (!match || match.dishCount <= 0) return []
    // The services may write ids as texts.
    const { dishId, restaurantId } = line
    return [withTotals({ ...line, ...(match.lineId ? match : filledFields(match)), dishId, restaurantId })]
  })
}
