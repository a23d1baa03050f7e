/*
 * Checks how options are chosen, what a choice costs and which dishes open the dish box. Short
 * texts such as "A +A B" are played through `tapOption`, `raiseOption` and `lowerOption`, and the
 * final counts are compared with the last refusal as one text. The main table repeats the same
 * steps under four policies. Cases share their option objects, because a choice finds its counts
 * by object and not by id. Refusals are compared in translated wording, so the locale must be set
 * before the tests run.
 */
import { beforeAll, describe, expect, it } from 'vitest'
import { setLocale, t } from '@/locale'
import type { Dish, DishItemGroup } from '../services'
import {
  groupPolicy,
  homePolicy,
  lowerOption,
  needsBox,
  pickSpecification,
  raiseOption,
  searchPolicy,
  startChoice,
  storefrontPolicy,
  tapOption,
  totalOf,
  type DishChoice,
  type DishRefusal,
} from './dishChoice'

beforeAll(() => setLocale('zh-CN'))

const [A, B, C] = ['A', 'B', 'C'].map((itemName, itemId) => ({ itemName, itemId }))

/**
 * With no limits in `group`, `maximumOf` falls back to 1, so the group holds a single option and a
 * tap on B replaces A.
 */
const dishWith = (group: Partial<DishItemGroup>, is: Partial<Dish> = {}) =>
  ({ dishPrice: 10, items: [{ itemType: '肉', itemList: [A, B, C], ...group }], ...is }) as Dish

/** Runs steps such as "A +A -B": a tap on A, its plus, the minus of B. Returns the choices and the last refusal. */
function run(start: DishChoice, steps: string) {
  const group = start.dish.items![0]!
  let choice = start
  let refusal: DishRefusal | undefined
  for (const step of steps.split(' ')) {
    const option = group.itemList.find(({ itemName }) => itemName === step.at(-1))!
    const next = step.startsWith('-')
      ? lowerOption(choice, option)
      : (step.startsWith('+') ? raiseOption : tapOption)(choice, group, option)
    // A refusal leaves the choice as it was, and later steps that succeed don't clear it. So "A B
    // C A" in a group of exactly two ends with B and the refusal of C.
    if ('why' in next) refusal = next
    else choice = next
  }
  // The options are listed in menu order, not in the order of the taps.
  const chosen = group.itemList.flatMap((option) => {
    const count = choice.counts.get(option)
    return count ? [count > 1 ? `${option.itemName}${count}` : option.itemName] : []
  })
  return [...chosen, refusal ? t(...refusal.why) : ''].filter(Boolean).join(' ')
}

const exactly = (mustSelectNumber: number) => ({ mustSelectNumber })
const atMost = (maxNumber: number) => ({ maxNumber })
const atLeast = (minNumber: number) => ({ minNumber })

describe('choosing options', () => {
  const full1 = '固定选1种肉'
  const full2 = '固定选2种肉'
  const most2 = '最多选2种肉'

  // Home, search and group order have the result of the storefront unless another one is given.
  it.each<
    [
      group: Partial<DishItemGroup>,
      steps: string,
      storefront: string,
      home?: string,
      search?: string,
      groupOrder?: string,
    ]
  >([
    [{}, 'A', 'A'],
    [{}, 'A B', 'B'],
    [{}, 'A B B', ''],
    [{}, '+A +A', 'A 最多选1种肉'],
    [{}, '-A', '选择的数量必须大于0'],

    [exactly(1), 'A B', `A ${full1}`, 'B', 'B', 'B'],
    [exactly(1), 'A A B', 'B'],
    [{ ...exactly(1), ...atMost(3) }, 'A B', 'B'],
    [exactly(2), 'A B C', `A B ${full2}`, undefined, undefined, 'B C'],
    [exactly(2), 'B C A', `B C ${full2}`, undefined, undefined, 'A C'],
    [exactly(2), 'A B C A', `B ${full2}`, undefined, undefined, 'A C'],
    [exactly(2), 'A +A B', `A2 ${full2}`],
    [exactly(2), 'A B +A', `A B ${full2}`],
    [{ ...exactly(2), ...atMost(3) }, 'A B C', `A B ${full2}`, undefined, undefined, 'B C'],

    [atMost(1), 'A B', 'B'],
    [atMost(2), 'A B C', `A B ${most2}`],
    [atMost(2), 'A B +A', `A B ${most2}`],
    [atMost(2), 'A +A -A -A B', 'B'],
    [{ ...atLeast(2), ...atMost(2) }, 'A +A B', `A2 ${most2}`],

    [atLeast(1), 'A B', 'A B', 'B'],
    [atLeast(2), 'A B C +A +A', 'A3 B C'],
  ])('%o: %s', (group, steps, storefront, home = storefront, search = storefront, groupOrder = storefront) => {
    const dish = dishWith(group)
    // Each change returns a new choice, so the four runs can share one dish. With exactly two, "A
    // B C" ends as "B C" in a group order, while the others refuse C. All four refuse B after "A
    // +A", because the swap counts different options and A2 is just one.
    const results = [storefrontPolicy, homePolicy, searchPolicy, groupPolicy].map((policy) =>
      run(startChoice(dish, policy), steps),
    )
    expect(results).toEqual([storefront, home, search, groupOrder])
  })

  // The combination's own count is checked before any replacement. With 1 included, B would
  // replace A by the group's rule, yet it is refused because A already uses up the 1. An unnamed
  // group or damaged text gives NaN, which no count reaches, so the group's maximum of 3 applies.
  it.each<[group: Partial<DishItemGroup>, detailDefine: string, steps: string, result: string]>([
    [atMost(3), '{"肉":2}', 'A B C', 'A B 选择肉大于总数'],
    [atMost(3), '{"肉":2}', 'A B +A', 'A B 选择肉大于总数'],
    [atMost(3), '{"肉":2}', 'A +A B', 'A2 选择肉大于总数'],
    [{}, '{"肉":1}', 'A B', 'A 选择肉大于总数'],
    [{}, '{"肉":2}', 'A B', 'A B'],
    [{}, '{"肉":0}', 'A', '选择肉大于总数'],
    [atMost(3), '{"菜":1}', 'A B C', 'A B C'],
    [atMost(3), 'damaged', 'A B C', 'A B C'],
  ])('a combination: %o, %s: %s', (group, detailDefine, steps, result) => {
    const specification = { specId: 1, detailName: '套餐', dishPrice: 20, detailDefine }
    expect(run(pickSpecification(startChoice(dishWith(group)), specification), steps)).toBe(result)
  })
})

describe('the total', () => {
  const egg = { itemId: 1, itemName: 'Egg', itemPrice: 1.5, itemPriceWithTax: 1.6 }
  const chilli = { itemId: 2, itemName: 'Chilli', itemPrice: 0.3, itemPriceWithTax: 0.35 }
  const large = { specId: 1, detailName: 'Large', dishPrice: 12, dishPriceWithTax: 13 }
  // Even "{}" is a non-empty definition, so picking this specification clears the options. Picking
  // `large` again keeps them.
  const set = { ...large, detailDefine: '{}' }
  const dish = dishWith({ ...atLeast(1), itemList: [egg, chilli] }, { dishPriceWithTax: 11 })
  const group = dish.items![0]!

  it('includes the specification and the options, but no tax', () => {
    let choice = startChoice(dish)
    expect(totalOf(choice)).toBe(10)
    choice = pickSpecification(choice, large)
    expect(totalOf(choice)).toBe(12)
    // The total is 12 + 2 × 1.5 + 0.3 = 15.3. The cast holds because a group with just a least
    // number has no maximum, so nothing is refused.
    for (const option of [egg, egg, chilli]) choice = raiseOption(choice, group, option) as DishChoice
    expect(totalOf(choice)).toBe(15.3)
    expect(totalOf(pickSpecification(choice, large))).toBe(15.3)
    expect(totalOf(pickSpecification(choice, set))).toBe(12)
  })
})

it.each<[Partial<Dish>, boolean]>([
  [{}, false],
  [{ detailList: [], items: [], isKelmoGoods: 'N' }, false],
  [{ type: 'FREE_COMBINATION' }, true],
  [{ detailList: [{ specId: 1, detailName: 'Large', dishPrice: 12 }] }, true],
  [dishWith({}), true],
  [{ isKelmoGoods: 'Y' }, true],
])('%o is ordered through the dish box: %s', (dish, needs) => {
  // No policy is passed, so the storefront's applies, where a deals dish opens the box without any
  // choices.
  expect(needsBox(dish as Dish)).toBe(needs)
})
