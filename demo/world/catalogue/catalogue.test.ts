// @vitest-environment node
import { expect, it, test } from 'vitest'
import { isOpen } from '@/app/shops'
import type { Dish } from '@/restaurant/services'
import { inLanguage, type Text } from '../../server/language.ts'
import { pictures } from '../pictures.ts'
import { countrySettings } from '../settings.ts'
import { takesOrders } from './around.ts'
import { createCatalogue } from './catalogue.ts'
import type { CatalogueDish } from './menu.ts'
import { everyDishOf } from './restaurant.ts'

/**
 * `all` and `mall` are getters, so taking them out here makes every restaurant and shop once, and
 * all tests share the result.
 */
const { all: restaurants, byId, mall } = createCatalogue(countrySettings())
const all = [...restaurants, ...mall]
const menus = all.flatMap(({ menu, newYearMenu, recommended }) => [...menu, ...newYearMenu, ...recommended])
const dishes = all.flatMap(everyDishOf)

/**
 * Gives the repeated occurrences, so [1, 2, 1] becomes [1] and an empty list means that all values
 * differ.
 */
const twice = (values: unknown[]) => values.filter((value, i) => values.indexOf(value) !== i)

/** Whether somebody can choose from every group as much as it asks for. */
function canBeChosen({ items = [], detailList = [], type }: Dish) {
  // Here each group is judged by itself. Minimums default to 1, so a group without options fails.
  // They are compared with the number of different options: a minimum of 3 with two options fails,
  // even if one may be taken twice.
  if (type !== 'FREE_COMBINATION') {
    return items.every(
      ({ itemList, mustSelectNumber = 1, minNumber = 1, maxNumber = Infinity }) =>
        mustSelectNumber <= itemList.length && minNumber <= maxNumber && minNumber <= itemList.length,
    )
  }
  return detailList.every(({ detailDefine = '{}' }) => {
    const takes = JSON.parse(detailDefine) as Record<string, number>
    // The specification's numbers are keyed by the group's `itemType`. Equal counts rule out a
    // number without a group. A group without a number fails too, since comparing `undefined` with
    // a number is false. A group that names no maximum allows 1.
    return (
      Object.keys(takes).length === items.length
      && items.every(
        ({ itemType, itemList, maxNumber = 1 }) => takes[itemType]! <= Math.min(maxNumber, itemList.length),
      )
    )
  })
}

test('All ids are different', () => {
  expect(twice(all.map(({ record }) => record.restaurantId))).toEqual([])
  expect(twice(dishes.map(({ dishId }) => dishId))).toEqual([])
  expect(twice(menus.map(({ category }) => category?.categoryId))).toEqual([])
  expect(twice(dishes.flatMap(({ detailList = [] }) => detailList.map(({ specId }) => specId)))).toEqual([])
  const options = dishes.flatMap(({ items = [] }) => items.flatMap(({ itemList }) => itemList))
  expect(twice(options.map(({ itemId }) => itemId))).toEqual([])
})

test('Every dish has a price and can be ordered, in both languages', () => {
  // A missing price with tax counts as wrong, because `undefined >= 5` is false. A missing old
  // price becomes `Infinity` and passes, while one that is there must be above the present price.
  // The choices are checked in each language, since the keys of a combination have to match the
  // names of its groups in both.
  const isWrong = (dish: CatalogueDish) =>
    !(dish.dishPrice > 0 && dish.dishPriceWithTax! >= dish.dishPrice)
    || (dish.detailList ?? []).some(({ dishPrice }) => !(dishPrice > 0))
    || (dish.oldDishPrice ?? Infinity) <= dish.dishPrice
    || (['en', 'zh'] as const).some((language) => !canBeChosen(inLanguage(dish, language)))
  expect(dishes.filter(isWrong).map(({ dishName }) => dishName)).toEqual([])
})

test('Every name is in English and in Chinese', () => {
  const names = [
    ...all.flatMap(({ record }) => [record.restaurantName, record.restaurantDesc, ...record.cuisines]),
    ...menus.map(({ category }) => category.categoryName),
    ...dishes.flatMap(({ dishName, dishBrief, detailList = [], items = [] }) => [
      dishName,
      dishBrief,
      ...detailList.map(({ detailName }) => detailName),
      ...items.flatMap(({ itemType, itemList }) => [itemType, ...itemList.map(({ itemName }) => itemName)]),
    ]),
  ]
  // The default lets missing texts pass. A Chinese name that begins with a digit or a Latin letter
  // fails.
  const isWrong = ({ en, zh }: Text = { en: 'Yes', zh: '是' }) =>
    !/[a-z.!?)]$/i.test(en) || !/^[\u4e00-\u9fff]/.test(zh)
  expect(names.filter(isWrong)).toEqual([])
})

test('Every kind of picture can be drawn and is light', async () => {
  const paths = [...all.map(({ record }) => record.imgBrand), ...dishes.map(({ dishImgs }) => dishImgs)]
  // The path without its last part is the kind, and the map keeps one path for each: of
  // `goods/jar/a` and `goods/jar/b` only the second is drawn.
  const kinds = new Map(paths.map((path) => [path.split('/').slice(0, -1).join('/'), path]))
  const weights = await Promise.all(
    [...kinds.values()].map(async (path) => {
      const answer = await pictures.request(`/${path}`)
      // A picture that can't be drawn weighs `Infinity`, so it is reported along with those that
      // are too heavy.
      return [path, answer.ok ? (await answer.arrayBuffer()).byteLength : Infinity] as const
    }),
  )
  expect(weights.filter(([, bytes]) => bytes > 20_000)).toEqual([])
})

it.each([
  ['Night Embers', 112, 'Tuesday, after midnight', '2025-03-04T01:30', true],
  ['Night Embers', 112, 'Tuesday morning', '2025-03-04T03:30', false],
  ['Auntie Fern', 106, 'Monday, her free day', '2025-03-03T13:00', false],
  ['Auntie Fern', 106, 'Tuesday at lunch', '2025-03-04T13:00', true],
  ['Auntie Fern', 106, 'Tuesday in her break', '2025-03-04T15:45', false],
  ['Little Harbour', 105, 'Sunday at lunch', '2025-03-09T12:30', true],
])('%s (%d) on %s', (_name, id, _when, time, open) => {
  const restaurant = byId(id)!
  const now = new Date(`${time}+08:00`)
  // The demo and the app each work out from the record whether it is open, and both must come to
  // the same answer.
  expect(takesOrders(restaurant, now.getTime())).toBe(open)
  expect(isOpen(restaurant.record, now)).toBe(open)
})
