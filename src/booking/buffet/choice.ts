import type { Wording } from '@/locale'
import type { BuffetCategory, BuffetDish, BuffetSet, ChosenDish } from './services'

/** The chosen dishes by their category and place there, each with the place of its chosen option. */
export type Picks = Record<string, number>

export const keyOf = ({ categoryId }: BuffetCategory, dish: number) => `${categoryId}-${dish}`

export const countIn = (category: BuffetCategory, picks: Picks) =>
  category.dishList.filter((_, dish) => keyOf(category, dish) in picks).length

/** For how many guests a menu can be ordered. */
export function possibleDiners({ maxDiners, minDiners }: BuffetSet) {
  const least = Math.min(minDiners, maxDiners)
  return Array.from({ length: maxDiners - least + 1 }, (_, more) => least + more)
}

/** The dishes that everybody gets: those of the categories from which the user has to choose all. */
export const firstPicks = ({ categoryList }: BuffetSet): Picks =>
  Object.fromEntries(
    categoryList
      .filter(({ dishList, orderDishCount }) => dishList.length === orderDishCount)
      .flatMap((category) => category.dishList.map((_, dish) => [keyOf(category, dish), 0])),
  )

/**
 * Chooses a dish, or takes it out again. If only one can be chosen, it replaces that one. Answers nothing if the category is
 * full.
 */
export function toggleDish(category: BuffetCategory, dish: number, picks: Picks): Picks | undefined {
  const key = keyOf(category, dish)
  const isOf = (other: string) => other.startsWith(`${category.categoryId}-`)
  if (key in picks) return Object.fromEntries(Object.entries(picks).filter(([other]) => other !== key))
  if (category.orderDishCount === 1) {
    return { ...Object.fromEntries(Object.entries(picks).filter(([other]) => !isOf(other))), [key]: 0 }
  }
  return countIn(category, picks) < category.orderDishCount ? { ...picks, [key]: 0 } : undefined
}

/** The first category with too few dishes. */
export const incompleteCategory = ({ categoryList }: BuffetSet, picks: Picks) =>
  categoryList.find((category) => countIn(category, picks) !== category.orderDishCount)

export const whyIncomplete = (category: BuffetCategory, picks: Picks): Wording => [
  'buffet.incomplete',
  { category: category.categoryName, rule: category.orderTips, count: countIn(category, picks) },
]

const extraOf = ({ detailList }: BuffetDish, option = 0) => detailList?.[option]?.detailName

/** The chosen dishes in the order of the menu, as the services take them. */
export const chosenDishes = (set: BuffetSet, picks: Picks): ChosenDish[] =>
  set.categoryList.flatMap((category) =>
    category.dishList.flatMap((dish, place) => {
      const option = picks[keyOf(category, place)]
      if (option === undefined) return []
      const { categoryId, categoryName } = category
      const { name, restaurantId, restaurantName } = set
      return {
        ...dish,
        setName: name,
        categoryId,
        categoryName,
        restaurantId,
        restaurantName,
        dishExtra: extraOf(dish, option),
      }
    }),
  )
