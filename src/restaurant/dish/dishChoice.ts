import { exact } from '@/app/money'
import type { Refusal } from '@/app/refusal'
import type { Dish, DishDetail, DishItem, DishItemGroup } from '../services'

/** How choosing a dish differs between the pages. */
export interface ChoicePolicy {
  /** In a full group of up to this exact count, a new choice replaces the earliest one. Larger groups refuse it. */
  swapsUpTo: number
  /** In a group of "at least one", a new choice replaces the others instead of joining them. */
  replacesInLeastOne: boolean
  /** Cart lines include the restaurant's own prices of the options. */
  sendsRestaurantPrices: boolean
  /** Dishes of the deals programme open the dish box, even if there is nothing to choose. */
  opensBoxForDeals: boolean
  /** A group with `optionSelectType` "selectMin" checks its least number, even if it has a largest one. */
  checksSelectMin: boolean
}

export const storefrontPolicy: ChoicePolicy = {
  swapsUpTo: 0,
  replacesInLeastOne: false,
  sendsRestaurantPrices: true,
  opensBoxForDeals: true,
  checksSelectMin: false,
}
export const homePolicy: ChoicePolicy = {
  ...storefrontPolicy,
  swapsUpTo: 1,
  replacesInLeastOne: true,
  sendsRestaurantPrices: false,
  opensBoxForDeals: false,
}
export const searchPolicy: ChoicePolicy = { ...storefrontPolicy, swapsUpTo: 1, sendsRestaurantPrices: false }
export const addOnPolicy: ChoicePolicy = { ...storefrontPolicy, opensBoxForDeals: false, checksSelectMin: true }
export const groupPolicy: ChoicePolicy = { ...storefrontPolicy, swapsUpTo: Infinity, sendsRestaurantPrices: false }

export interface DishChoice {
  readonly dish: Dish
  readonly policy: ChoicePolicy
  readonly specification?: DishDetail
  /** The count of each chosen option, the earliest choice first. */
  readonly counts: ReadonlyMap<DishItem, number>
  /** What was missing when the user tried to order. The next change clears it. */
  readonly missing?: Part
}

/** A part of the dish box in which something is chosen. */
type Part = DishItemGroup | 'specification'

export type DishRefusal = Refusal<Part>

export const isCombination = ({ type }: Dish) => type === 'FREE_COMBINATION'

export const isSoldOut = ({ goodsStock }: Dish) => goodsStock != null && goodsStock <= 0

/** Whether the dish is ordered through the dish box. */
export const needsBox = (dish: Dish, { opensBoxForDeals } = storefrontPolicy) =>
  isCombination(dish)
  || Boolean(dish.detailList?.length || dish.items?.length)
  || (opensBoxForDeals && dish.isKelmoGoods === 'Y')

/** The groups that have options. */
export const groupsOf = ({ items }: Dish) => (items ?? []).filter(({ itemList }) => itemList?.length)

export const startChoice = (dish: Dish, policy = storefrontPolicy): DishChoice => ({ dish, policy, counts: new Map() })

const changed = (choice: DishChoice, change: Partial<DishChoice>): DishChoice => ({
  ...choice,
  missing: undefined,
  ...change,
})

/** Each specification of a combination has its own number of options, so the options are cleared. */
export const pickSpecification = (choice: DishChoice, specification: DishDetail): DishChoice =>
  changed(choice, { specification, counts: specification.detailDefine ? new Map() : choice.counts })

/** How many options of a group the specification of a combination includes, or NaN if it doesn't say. */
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

/** The largest number of options in a group. */
const maximumOf = (choice: DishChoice, group: DishItemGroup) =>
  group.mustSelectNumber || group.maxNumber || (group.minNumber ? Infinity : definedCountOf(choice, group) || 1)

/** The price of a combination includes a fixed number of options. */
const whyUsedUp = (choice: DishChoice, group: DishItemGroup): DishRefusal | undefined =>
  countOf(choice, group) >= definedCountOf(choice, group)
    ? { why: ['fixed.beyondTotal', { group: group.itemType }] }
    : undefined

function whyFull(choice: DishChoice, group: DishItemGroup): DishRefusal | undefined {
  const maximum = maximumOf(choice, group)
  if (countOf(choice, group) < maximum) return undefined
  const limit = group.mustSelectNumber ? 'fixed.holdsExactly' : 'fixed.holdsAtMost'
  return { why: [limit, { count: maximum, group: group.itemType }] }
}

/** The choices of a group that a new one replaces. */
function replacedChoices(choice: DishChoice, group: DishItemGroup) {
  const { mustSelectNumber: exactly = 0, maxNumber, minNumber } = group
  const { replacesInLeastOne, swapsUpTo } = choice.policy
  const maximum = maximumOf(choice, group)
  const chosen = chosenOf(choice, group)
  if (maximum === 1 && (maxNumber || !exactly)) return chosen
  if (maximum === Infinity && minNumber === 1 && replacesInLeastOne) return chosen
  return exactly <= swapsUpTo && chosen.length === exactly ? chosen.slice(0, 1) : []
}

const without = (choice: DishChoice, options: DishItem[]) =>
  changed(choice, { counts: new Map([...choice.counts].filter(([option]) => !options.includes(option))) })

const withCount = (choice: DishChoice, option: DishItem, count: number) =>
  changed(choice, { counts: new Map(choice.counts).set(option, count) })

/** Chooses an option, or removes it. */
export function tapOption(choice: DishChoice, group: DishItemGroup, option: DishItem): DishChoice | DishRefusal {
  if (choice.counts.has(option)) return without(choice, [option])
  const rest = without(choice, replacedChoices(choice, group))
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

/** The price of one dish with its choices, without tax. The order adds the tax. */
export function totalOf({ dish, specification, counts }: DishChoice) {
  const price = specification?.dishPrice ?? dish.dishPrice
  const extras = [...counts].map(([option, count]) => (Number(option.itemPrice) || 0) * count)
  return exact(extras.reduce((sum, extra) => sum + extra, Number(price) || 0))
}
