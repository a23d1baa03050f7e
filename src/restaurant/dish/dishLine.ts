import { isFlashLine, type CartItem, type CartOption, type DishSpec } from '@/app/carts'
import type { Restaurant } from '@/app/shops'
import { sentence, t } from '@/locale'
import { whyNoDish } from '../cart/closedNotice'
import type { Dish, DishDetail, DishItemGroup } from '../services'
import { countOf, definedCountOf, groupsOf, isCombination, totalOf, type DishChoice, type Refusal } from './dishChoice'

/** Lists with dishes of many restaurants know only their names, not whether they are open. */
export type DishOwner = Restaurant | Pick<Restaurant, 'restaurantName'>

/** Nothing can be ordered there at all. */
function whyClosed(owner: DishOwner): Refusal | undefined {
  const why = 'inBusiness' in owner && whyNoDish(owner)
  return why ? { refusal: t(why) } : undefined
}

function whyTooFew(choice: DishChoice, group: DishItemGroup): string | undefined {
  const { itemType, isMandatory, mustSelectNumber, maxNumber, minNumber, optionSelectType } = group
  if (isMandatory === 'N') return undefined
  const count = countOf(choice, group)
  if (!count) return sentence(t('cart.select'), itemType)
  if (mustSelectNumber && count !== mustSelectNumber) {
    return t('fixed.needsExactly', { count: mustSelectNumber, group: itemType })
  }
  const hasLeast = !maxNumber || (choice.policy.heedsLeast && optionSelectType === 'selectMin')
  if (!mustSelectNumber && hasLeast && minNumber && count < minNumber) {
    return t('fixed.needsAtLeast', { count: minNumber, group: itemType })
  }
}

const whyNoMatch = (choice: DishChoice, group: DishItemGroup) =>
  countOf(choice, group) === definedCountOf(choice, group) ? undefined : t('fixed.combinationMismatch')

/** What is still missing. */
function whyIncomplete(choice: DishChoice): Refusal | undefined {
  const { dish, specification } = choice
  const isSpecified = isCombination(dish) ? specification?.detailDefine : specification || !dish.detailList?.length
  if (!isSpecified) return { refusal: t('index.specification'), at: 'specification' }

  const whyNot = isCombination(dish) ? whyNoMatch : whyTooFew
  for (const group of groupsOf(dish)) {
    const refusal = whyNot(choice, group)
    if (refusal) return { refusal, at: group }
  }
}

function specificationOf({ dish, specification }: DishChoice): DishSpec[] {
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

/** The chosen options in the menu's order, each with its words for the line. */
const optionsOf = ({ dish, counts, policy }: DishChoice) =>
  groupsOf(dish).flatMap(({ itemType, itemList }) =>
    itemList.flatMap((option, index) => {
      const itemCount = counts.get(option)
      if (!itemCount) return []
      const { itemId, itemName } = option
      const itemPrice = Number(option.itemPrice) || 0
      const entry: CartOption = { itemId, itemName, itemPrice, itemCount, itemType }
      if (policy.restaurantPrices) entry.itemRestaurantPrice = Number(option.itemRestaurantPrice) || 0
      const words = `${index ? '' : `${itemType}:`}${itemName}${itemCount > 1 ? `(x${itemCount})` : ''}`
      return [{ entry, words }]
    }),
  )

/** What is left of a dish, and how much of it an order can hold. */
const limitsOf = (dish: Dish, specification?: DishDetail) => ({
  goodsStock: specification?.goodsStock || dish.goodsStock,
  sharesStock: specification?.goodsStock ? undefined : (true as const),
  maxOrderNumber: dish.maxOrderNumber || undefined,
  minOrderNumber: dish.minOrderNumber || (dish.maxOrderNumber ? 1 : undefined),
})

/** A line of a kept cart with what is left of its dish today, and how much of it an order can hold. */
export function lineToday(line: CartItem, menu: Dish[]): CartItem {
  const dish = isFlashLine(line) ? undefined : menu.find(({ dishId }) => dishId === line.dishId)
  if (!dish) return line
  const specification = dish.detailList?.find(({ specId, detailName }) =>
    isCombination(dish) ? detailName === line.dishExtra : specId === line.specId,
  )
  return { ...line, ...limitsOf(dish, specification) }
}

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

/** The line for the cart, or why there can't be one yet. */
export const orderLine = (choice: DishChoice, owner: DishOwner): CartItem | Refusal =>
  whyClosed(owner) ?? whyIncomplete(choice) ?? lineOf(choice, owner.restaurantName)
