import { exact } from '../money'
import type { Flag } from '../shops'
import type { CartPolicy } from './policies'

/** One line of a cart. */
export interface CartItem {
  /** Tells a line from all others. Every line of a cart has one, and services know nothing of it. */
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
  /** The specification and the options in words. */
  dishExtra: string
  /** What is left of it, in its specification. */
  goodsStock?: number
  /** `goodsStock` is that of all specifications together. Services know nothing of this. */
  sharesStock?: true
  /** How many of the dish an order takes at most, whatever is chosen with them. */
  maxOrderNumber?: number
  minOrderNumber?: number
  /** For a New Year dinner. */
  isNewYear?: 'Y'
  /** Several restaurants cook for the order. */
  isCombine?: true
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
  /** Goods of the Mother's Day campaign, and the country that it delivers them in. */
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

export type CartRefusal = { why: 'stock' | 'most' | 'hotDeal' } | { why: 'limit'; limit: number }

/** What becomes of the lines, or why they stay. */
type Changed = CartItem[] | CartRefusal

/** Taken where nobody says how much is left. */
const USUAL_STOCK = 99

const BOUGHT_DISH = 'seckillProduct'
const BOUGHT_GOODS = 'goodsSeckillProduct'

/** Bought in a flash sale before, and now ordered. Such lines stand first. */
export const isFlashLine = ({ type }: Pick<CartItem, 'type'>) => type === BOUGHT_DISH || type === BOUGHT_GOODS

/** Whether something of the deals programme is ordered. */
export const hasDeals = (lines: CartItem[]) => lines.some(({ isKelmoGoods }) => isKelmoGoods === 'Y')

export const countOf = (lines: CartItem[]) => lines.reduce((sum, { dishCount }) => sum + dishCount, 0)
export const restaurantsOf = (lines: CartItem[]) => [...new Set(lines.map(({ restaurantId }) => restaurantId))]
export const totalOf = (lines: CartItem[]) => exact(lines.reduce((sum, { payAmount = 0 }) => sum + payAmount, 0))

/** A line as carts hold it, with its totals. Ids and prices that came as text become numbers. */
export function settled(line: CartItem): CartItem {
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

/** Lines as services know them, for every call that sends some. */
export const sentLines = (lines: CartItem[]) => lines.map(({ lineId, sharesStock, ...line }) => line)

/** Combinations are told apart by their names alone. */
const specificationOf = ({ dishExtra, specId, type }: CartItem) =>
  type === 'FREE_COMBINATION' ? dishExtra : String(specId ?? '')

/** The options in any order. One that is offered in two groups isn't the same in both. */
const optionsOf = ({ dishItems = [] }: CartItem) =>
  dishItems
    .map(({ itemType, itemId, itemCount }) => `${itemType} ${itemId} ${itemCount}`)
    .sort()
    .join()

/** The same dish with the same choices. */
const isAlike = (one: CartItem, other: CartItem) =>
  one.dishId === other.dishId && specificationOf(one) === specificationOf(other) && optionsOf(one) === optionsOf(other)

/** What was bought in a flash sale keeps its price, so it stays apart from what is ordered at the usual one. */
const isAddedTo = (line: CartItem, added: CartItem) =>
  isAlike(line, added)
  && line.dishExtra === added.dishExtra
  && line.type !== 'FREE_COMBINATION'
  && [line, added].every(({ type }) => type !== BOUGHT_DISH)
  && (line.type === BOUGHT_GOODS) === (added.type === BOUGHT_GOODS)
  && line.seckillOrderId === added.seckillOrderId

/** The lines that share a dish's limit. What was bought in a flash sale was counted there. */
const ofSameDish = (lines: CartItem[], line: CartItem) =>
  isFlashLine(line) ? [line] : lines.filter((each) => each.dishId === line.dishId && !isFlashLine(each))

/** Why a line can't be as it is among the others: its limit and its stock hold for the whole order. */
function whyTooMany(lines: CartItem[], line: CartItem, { testsStock }: CartPolicy): CartRefusal | undefined {
  const { goodsStock = USUAL_STOCK, maxOrderNumber: limit, sharesStock } = line
  const ofDish = ofSameDish(lines, line)
  const ofStock = sharesStock ? ofDish : ofDish.filter((each) => specificationOf(each) === specificationOf(line))
  if (limit && countOf(ofDish) > limit) return { why: 'limit', limit }
  if (testsStock && countOf(ofStock) > goodsStock) return { why: 'stock' }
}

/** Of hot deals there is one, and no dish from a flash sale beside it. */
function whyNotBeside(lines: CartItem[], added: CartItem, { oneHotDeal }: CartPolicy): CartRefusal | undefined {
  const isHot = added.isSeckillDish === 'Y'
  const clashes = lines.some(({ dishId, isSeckillDish }) =>
    isSeckillDish === 'Y' ? isHot || added.type === BOUGHT_DISH : isHot && dishId === added.dishId,
  )
  return oneHotDeal && (clashes || (isHot && added.dishCount > 1)) ? { why: 'hotDeal' } : undefined
}

const replaced = (lines: CartItem[], line: CartItem, by: CartItem[]) =>
  lines.flatMap((each) => (each === line ? by : [each]))

/** Adds to a line of the same, which takes over what is new, or makes a line of its own. */
export function addLine(lines: CartItem[], added: CartItem, policy: CartPolicy): Changed {
  const line = settled(added)
  const clash = whyNotBeside(lines, line, policy)
  if (clash) return clash

  const same = lines.find((each) => isAddedTo(each, line))
  if (!same) {
    const next = isFlashLine(line) ? [line, ...lines] : [...lines, line]
    return whyTooMany(next, line, policy) ?? next
  }
  const { lineId, isRecommend } = same
  const isLimited = line.maxOrderNumber || line.minOrderNumber
  const dishCount = same.dishCount + (isLimited ? 1 : line.dishCount || 1)
  const merged = settled({ ...same, ...line, lineId, isRecommend, dishCount })
  const next = replaced(lines, same, [merged])
  return (isFlashLine(merged) ? undefined : whyTooMany(next, merged, policy)) ?? next
}

const lineWith = (lines: CartItem[], lineId: string | undefined) => lines.find((line) => line.lineId === lineId)

/** Something that was bought in a flash sale takes the place of what else was: an order holds one. */
export const redeemLine = (lines: CartItem[], line: CartItem) => [
  settled(line),
  ...lines.filter((each) => !isFlashLine(each)),
]

/** One more of a line. */
export function raiseLine(lines: CartItem[], lineId: string | undefined, policy: CartPolicy): Changed {
  const line = lineWith(lines, lineId)
  if (!line) return lines
  const raised = settled({ ...line, dishCount: line.dishCount + 1 })
  const next = replaced(lines, line, [raised])
  return (
    whyNotBeside(lines, line, policy)
    ?? whyTooMany(next, raised, policy)
    ?? (raised.dishCount > policy.most ? { why: 'most' } : next)
  )
}

/** One fewer of a line. The last one goes, and so does what can't be ordered in a smaller number. */
export function lowerLine(lines: CartItem[], lineId: string | undefined) {
  const line = lineWith(lines, lineId)
  if (!line) return lines
  const dishCount = line.dishCount - 1
  return replaced(lines, line, dishCount < (line.minOrderNumber || 1) ? [] : [settled({ ...line, dishCount })])
}

/** What an answer says. What services leave out stays as it was. */
const saidOf = (answer: CartItem) =>
  Object.fromEntries(Object.entries(answer).filter(([, value]) => value != null && value !== ''))

/** Whether a given line stands for one of the cart's: services, which know no `lineId`, may also word choices anew. */
const standFor = [
  (line: CartItem, given: CartItem) => line.lineId === given.lineId,
  (line: CartItem, given: CartItem) => !given.lineId && isAlike(line, settled(given)),
  (line: CartItem, given: CartItem) => !given.lineId && line.dishId === Number(given.dishId),
]

/** Keeps what is given of the lines: some of them, or what services answer to `sentLines`: fewer, smaller, repriced. */
export function takeLines(lines: CartItem[], given: CartItem[]) {
  const open = new Set(given)
  const taken = new Map<CartItem, CartItem>()
  for (const standsFor of standFor) {
    for (const line of lines) {
      const found = taken.has(line) ? undefined : [...open].find((each) => standsFor(line, each))
      if (!found) continue
      taken.set(line, found)
      open.delete(found)
    }
  }
  return lines.flatMap((line) => {
    const now = taken.get(line)
    if (!now || now.dishCount <= 0) return []
    return [settled({ ...line, ...(now.lineId ? now : saidOf(now)) })]
  })
}
