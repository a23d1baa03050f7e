import { exact } from '@/app/money'
import type { Refusal } from '@/app/refusal'
import type { Dish, DishDetail, DishItem, DishItemGroup } from '../services'

/** What differs between the places where dishes are chosen. */
export interface ChoicePolicy {
  /** Up to this exact count, a full group gives up its earliest choice for a new one. Larger ones refuse it. */
  swapsUpTo: number
  /** In a group of at least one, a tap moves the choice instead of adding to it. */
  movesLeastOne: boolean
  /** Cart lines tell the restaurant's own prices of the options. */
  restaurantPrices: boolean
  /** Dishes of the deals programme are looked at before they are ordered, also those with nothing to choose. */
  showsDeals: boolean
  /** Where a group says so, its least number counts beside a largest one, too. */
  heedsLeast: boolean
}

export const storefrontPolicy: ChoicePolicy = {
  swapsUpTo: 0,
  movesLeastOne: false,
  restaurantPrices: true,
  showsDeals: true,
  heedsLeast: false,
}
export const homePolicy: ChoicePolicy = {
  ...storefrontPolicy,
  swapsUpTo: 1,
  movesLeastOne: true,
  restaurantPrices: false,
  showsDeals: false,
}
export const searchPolicy: ChoicePolicy = { ...storefrontPolicy, swapsUpTo: 1, restaurantPrices: false }
export const addOnPolicy: ChoicePolicy = { ...storefrontPolicy, showsDeals: false, heedsLeast: true }
export const groupPolicy: ChoicePolicy = { ...storefrontPolicy, swapsUpTo: Infinity, restaurantPrices: false }

export interface DishChoice {
  readonly dish: Dish
  readonly policy: ChoicePolicy
  readonly specification?: DishDetail
  /** How many of each chosen option, the earliest first. */
  readonly counts: ReadonlyMap<DishItem, number>
  /** What a try to order showed to be missing, until the next change. */
  readonly missing?: Part
}

/** A part of a dish where something is chosen. */
type Part = DishItemGroup | 'specification'

export type DishRefusal = Refusal<Part>

export const isCombination = ({ type }: Dish) => type === 'FREE_COMBINATION'

export const isSoldOut = ({ goodsStock }: Dish) => goodsStock != null && goodsStock <= 0

/** It can't be ordered without a look into the dish box. */
export const needsBox = (dish: Dish, { showsDeals } = storefrontPolicy) =>
  isCombination(dish)
  || Boolean(dish.detailList?.length || dish.items?.length)
  || (showsDeals && dish.isKelmoGoods === 'Y')

/** The groups that have something to choose. */
export const groupsOf = ({ items }: Dish) => (items ?? []).filter(({ itemList }) => itemList?.length)

export const startChoice = (dish: Dish, policy = storefrontPolicy): DishChoice => ({ dish, policy, counts: new Map() })

const changed = (choice: DishChoice, change: Partial<DishChoice>): DishChoice => ({
  ...choice,
  missing: undefined,
  ...change,
})

/** A specification of a combination has its own numbers of options, so that they are chosen anew. */
export const pickSpecification = (choice: DishChoice, specification: DishDetail): DishChoice =>
  changed(choice, { specification, counts: specification.detailDefine ? new Map() : choice.counts })

/** How many portions of a group the specification of a combination takes; NaN where it doesn't say. */
export function definedCountOf({ specification }: DishChoice, { itemType }: DishItemGroup) {
  try {
    return Number(JSON.parse(specification?.detailDefine || '{}')[itemType])
  } catch {
    return NaN
  }
}

/** The chosen options of a group, the earliest first. */
export const chosenOf = ({ counts }: DishChoice, { itemList }: DishItemGroup) =>
  [...counts.keys()].filter((option) => itemList.includes(option))

export const countOf = (choice: DishChoice, group: DishItemGroup) =>
  chosenOf(choice, group).reduce((sum, option) => sum + choice.counts.get(option)!, 0)

/** How many a group holds at most. */
const mostOf = (choice: DishChoice, group: DishItemGroup) =>
  group.mustSelectNumber || group.maxNumber || (group.minNumber ? Infinity : definedCountOf(choice, group) || 1)

/** A combination was paid for with so many portions of the group. */
const whyUsedUp = (choice: DishChoice, group: DishItemGroup): DishRefusal | undefined =>
  countOf(choice, group) >= definedCountOf(choice, group)
    ? { why: ['fixed.beyondTotal', { group: group.itemType }] }
    : undefined

function whyFull(choice: DishChoice, group: DishItemGroup): DishRefusal | undefined {
  const most = mostOf(choice, group)
  if (countOf(choice, group) < most) return undefined
  const limit = group.mustSelectNumber ? 'fixed.holdsExactly' : 'fixed.holdsAtMost'
  return { why: [limit, { count: most, group: group.itemType }] }
}

/** What a group gives up for a new choice. */
function givenUpFor(choice: DishChoice, group: DishItemGroup) {
  const { mustSelectNumber: exactly = 0, maxNumber, minNumber } = group
  const { movesLeastOne, swapsUpTo } = choice.policy
  const most = mostOf(choice, group)
  const chosen = chosenOf(choice, group)
  if (most === 1 && (maxNumber || !exactly)) return chosen
  if (most === Infinity && minNumber === 1 && movesLeastOne) return chosen
  return exactly <= swapsUpTo && chosen.length === exactly ? chosen.slice(0, 1) : []
}

const without = (choice: DishChoice, options: DishItem[]) =>
  changed(choice, { counts: new Map([...choice.counts].filter(([option]) => !options.includes(option))) })

const withCount = (choice: DishChoice, option: DishItem, count: number) =>
  changed(choice, { counts: new Map(choice.counts).set(option, count) })

/** Chooses an option, or takes it back. */
export function tapOption(choice: DishChoice, group: DishItemGroup, option: DishItem): DishChoice | DishRefusal {
  if (choice.counts.has(option)) return without(choice, [option])
  const rest = without(choice, givenUpFor(choice, group))
  return whyUsedUp(choice, group) ?? whyFull(rest, group) ?? withCount(rest, option, 1)
}

export function raiseOption(choice: DishChoice, group: DishItemGroup, option: DishItem): DishChoice | DishRefusal {
  const count = choice.counts.get(option)
  if (!count) return tapOption(choice, group, option)
  return whyUsedUp(choice, group) ?? whyFull(choice, group) ?? withCount(choice, option, count + 1)
}

export function lowerOption(choice: DishChoice, option: DishItem): DishChoice | DishRefusal {
  const count = choice.counts.get(option)
  if (!count) return { why: ['fixed.countAboveZero'] }
  return count === 1 ? without(choice, [option]) : withCount(choice, option, count - 1)
}

/** What one costs with all that was chosen, before the tax, which the whole order bears. */
export function totalOf({ dish, specification, counts }: DishChoice) {
  const price = specification?.dishPrice ?? dish.dishPrice
  const extras = [...counts].map(([option, count]) => (Number(option.itemPrice) || 0) * count)
  return exact(extras.reduce((sum, extra) => sum + extra, Number(price) || 0))
}
