/*
 * Turns a finished choice into a cart line, or tells which part is still missing. `orderLine`
 * first looks for a gap, in the specification and then in the groups in menu order, and builds the
 * line only if there is none. Prices, options and the description are all derived from the same
 * choice, so they agree with each other. `limitsOf` is exported separately, because stored lines
 * get new limits even when their choices can't be repeated.
 */
import { type CartItem, type CartOption, type DishSpec } from '@/app/carts'
import type { Wording } from '@/locale'
import type { Dish, DishDetail, DishItemGroup } from '../services'
import {
  countOf,
  definedCountOf,
  groupsOf,
  isCombination,
  totalOf,
  type DishChoice,
  type DishRefusal,
} from './dishChoice'

function whyTooFew(choice: DishChoice, group: DishItemGroup): Wording | undefined {
  const { itemType, isMandatory, mustSelectNumber, maxNumber, minNumber, optionSelectType } = group
  // An optional group is accepted with any count, even one below its exact or least number.
  if (isMandatory === 'N') return undefined
  const count = countOf(choice, group)
  if (!count) return ['fixed.needsSome', { group: itemType }]
  if (mustSelectNumber && count !== mustSelectNumber) {
    return ['fixed.needsExactly', { count: mustSelectNumber, group: itemType }]
  }
  // A least number normally counts only without a largest one. For 2 to 5, a single option passes
  // unless the policy checks "selectMin" and the group has that type.
  const hasLeast = !maxNumber || (choice.policy.checksSelectMin && optionSelectType === 'selectMin')
  if (!mustSelectNumber && hasLeast && minNumber && count < minNumber) {
    return ['fixed.needsAtLeast', { count: minNumber, group: itemType }]
  }
}

/**
 * Strict equality also refuses a group that the definition doesn't name: its count is NaN, which
 * equals nothing, not even for 0 options.
 */
const whyNoMatch = (choice: DishChoice, group: DishItemGroup): Wording | undefined =>
  countOf(choice, group) === definedCountOf(choice, group) ? undefined : ['fixed.combinationMismatch']

/** The first choice that is still missing. */
function whyIncomplete(choice: DishChoice): DishRefusal | undefined {
  const { dish, specification } = choice
  // A combination needs a specification with a definition, as its groups are compared with it.
  // Another dish needs one only if it offers any.
  const isSpecified = isCombination(dish) ? specification?.detailDefine : specification || !dish.detailList?.length
  if (!isSpecified) return { why: ['index.specification'], at: 'specification' }

  const whyNot = isCombination(dish) ? whyNoMatch : whyTooFew
  for (const group of groupsOf(dish)) {
    const why = whyNot(choice, group)
    if (why) return { why, at: group }
  }
}

function specificationOf({ dish, specification }: DishChoice): DishSpec[] {
  // A combination's line therefore has a null `specId`. `lineAgain.ts` finds its specification by
  // comparing `dishExtra` with the name, so that text must stay the bare name.
  if (!specification || isCombination(dish)) return []
  return [
    {
      specId: specification.specId,
      specName: specification.detailName,
      specPrice: specification.dishPrice || '',
      specCount: 1,
      dishId: dish.dishId,
      totalAmount: Number(specification.dishPrice) || 0,
    },
  ]
}

/** The chosen options in the order of the menu, each with its text for the line. */
const optionsOf = ({ dish, counts, policy }: DishChoice) =>
  groupsOf(dish).flatMap(({ itemType, itemList }) =>
    itemList.flatMap((option, index) => {
      const itemCount = counts.get(option)
      if (!itemCount) return []
      const { itemId, itemName } = option
      // Prices can arrive as text, and a missing or unreadable one becomes 0.
      const itemPrice = Number(option.itemPrice) || 0
      const entry: CartOption = { itemId, itemName, itemPrice, itemCount, itemType }
      if (policy.sendsRestaurantPrices) entry.itemRestaurantPrice = Number(option.itemRestaurantPrice) || 0
      // `index` is the position on the menu, not among the chosen options. The group's name
      // appears only if its first option is chosen: 微辣 gives "辣度:微辣", but 特辣 alone gives "特辣".
      const words = `${index ? '' : `${itemType}:`}${itemName}${itemCount > 1 ? `(x${itemCount})` : ''}`
      return [{ entry, words }]
    }),
  )

/** The stock of a dish, and how many of it an order can include. */
export const limitsOf = (dish: Dish, specification?: DishDetail) => ({
  // A specification with 0 may be one whose stock isn't counted, so the stock of the dish is used.
  goodsStock: specification?.goodsStock || dish.goodsStock,
  sharesStock: specification?.goodsStock ? undefined : (true as const),
  maxOrderNumber: dish.maxOrderNumber || undefined,
  minOrderNumber: dish.minOrderNumber || (dish.maxOrderNumber ? 1 : undefined),
})

/**
 * Expects a choice that `whyIncomplete` has accepted, since nothing is checked again here.
 */
function lineOf(choice: DishChoice, restaurantName: string): CartItem {
  const { dish, specification } = choice
  const dishSpecs = specificationOf(choice)
  const options = optionsOf(choice)
  const dishItems = options.map(({ entry }) => entry)
  const words = isCombination(dish) ? [] : options.map(({ words }) => words)
  return {
    deliveryType: dish.deliveryType || '',
    dishId: dish.dishId,
    dishName: dish.dishName,
    categoryId: dish.categoryId,
    restaurantId: dish.restaurantId,
    restaurantName,
    type: dish.type,
    dishPrice: totalOf(choice),
    image: dish.dishThumbs || dish.dishImgs,
    dishCount: dish.minOrderNumber || 1,
    dishSpecs,
    specId: dishSpecs[0]?.specId ?? null,
    dishItems,
    havePriceDishItems: dishItems.filter(({ itemPrice }) => Number(itemPrice)),
    noPriceDishItems: dishItems.filter(({ itemPrice }) => !Number(itemPrice)),
    dishExtra: [...(specification ? [specification.detailName] : []), ...words].join(','),
    ...limitsOf(dish, specification),
    isKelmoGoods: dish.isKelmoGoods,
    isSeckillDish: dish.isSeckillDish,
  }
}

/** The cart line of a choice, or the part that is still missing. */
export const orderLine = (choice: DishChoice, restaurantName: string): CartItem | DishRefusal =>
  whyIncomplete(choice) ?? lineOf(choice, restaurantName)
