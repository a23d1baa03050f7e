import { expect, it } from 'vitest'
import { chosenDishes, firstPicks, incompleteCategory, toggleDish, type Picks } from './choice'
import type { BuffetCategory, BuffetSet } from './services'

const category = (categoryId: number, orderDishCount: number, dishes: string[]) =>
  ({
    categoryId,
    categoryName: `Category ${categoryId}`,
    orderDishCount,
    dishList: dishes.map((dishName) => ({ dishName, detailList: [{ detailName: 'Mild' }, { detailName: 'Hot' }] })),
  }) as BuffetCategory

const [mains, soups, drinks] = [
  category(21, 2, ['Duck', 'Tofu', 'Fish']),
  category(2, 1, ['Hot and sour', 'Melon']),
  category(3, 1, ['Tea']),
] as const
const set = {
  name: 'Feast',
  restaurantId: 7,
  restaurantName: 'Seven',
  categoryList: [mains, soups, drinks],
} as BuffetSet

const tap = (picks: Picks, ...taps: [BuffetCategory, number][]) =>
  taps.reduce((now, [category, dish]) => toggleDish(category, dish, now) ?? now, picks)

it('a set includes as many dishes of each category as it says', () => {
  const first = firstPicks(set)
  expect(first).toEqual({ '3-0': 0 })
  const full = tap(first, [mains, 0], [mains, 1], [soups, 0])
  expect(incompleteCategory(set, full)).toBeUndefined()
  expect(toggleDish(mains, 2, full)).toBeUndefined()

  const otherSoup = tap(full, [soups, 1])
  expect(otherSoup).toEqual({ '3-0': 0, '21-0': 0, '21-1': 0, '2-1': 0 })
  expect(incompleteCategory(set, tap(otherSoup, [mains, 0]))).toBe(mains)
})

it('the services get the dishes with their options, in the order of the menu', () => {
  expect(chosenDishes(set, { '3-0': 0, '21-2': 1, '21-0': 0 })).toMatchObject([
    { dishName: 'Duck', dishExtra: 'Mild', setName: 'Feast', categoryName: 'Category 21', restaurantId: 7 },
    { dishName: 'Fish', dishExtra: 'Hot' },
    { dishName: 'Tea' },
  ])
})
