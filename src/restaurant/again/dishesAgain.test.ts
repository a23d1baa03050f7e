/*
 * Checks what becomes of an earlier order when today's menu may differ from it. Each case pairs an
 * ordered dish with its present version and compares both the cart lines and the shortages, so a
 * dish that vanishes without a report fails too. The cases share their fixtures and vary them
 * through copies.
 */
import { beforeAll, expect, it } from 'vitest'
import type { OrderDish } from '@/app/orders'
import { setLocale } from '@/locale'
import type { Dish } from '../services'
import { dishesAgain } from './dishesAgain'

beforeAll(() => setLocale('en'))

const noodles: Dish = {
  dishId: 1,
  dishName: 'Noodles',
  dishPrice: 8,
  dishImgs: '',
  categoryId: 4,
  restaurantId: 101,
  detailList: [
    { specId: 1, detailName: 'Small', dishPrice: 8 },
    { specId: 2, detailName: 'Large', dishPrice: 11 },
  ],
  items: [
    {
      itemType: 'Extras',
      isMandatory: 'N',
      maxNumber: 3,
      itemList: [{ itemId: 3, itemName: 'Egg', itemPrice: 1.5 }],
    },
  ],
}
const tea: Dish = { dishId: 2, dishName: 'Tea', dishPrice: 3, dishImgs: '', categoryId: 4, restaurantId: 101 }
const set: Dish = {
  ...noodles,
  dishId: 3,
  dishName: 'Lunch set',
  type: 'FREE_COMBINATION',
  detailList: [{ specId: 5, detailName: 'For two', dishPrice: 20, detailDefine: '{"Extras":2}' }],
}

/**
 * The old price of 1 differs from the menu's prices, so a line that carried it over would fail
 * where `dishPrice` is checked.
 */
const ordered = (dishId: number, more: Partial<OrderDish> = {}) =>
  ({ dishId, dishCount: 2, dishPrice: 1, dishExtra: '', dishSpecs: [], dishItems: [], ...more }) as unknown as OrderDish
const eggs = (itemCount: number) => [{ itemId: 3, itemName: 'Egg', itemPrice: 1, itemCount, itemType: 'Extras' }]
/**
 * The ordered size is known by the text '2' while the menu has the number 2; both must still
 * match.
 */
const largeNoodles = ordered(1, { dishDetailId: '2', dishSpecs: [{ specId: 2 }] as never, dishItems: eggs(2) })
const twoTeas = ordered(2)

// Large noodles cost 11 and two eggs at 1.5 add 3, which makes 14. The set costs 20 and the same
// eggs bring it to 23. A minimum of 2 raises the single tea to 2, which is no shortage.
it.each<[string, OrderDish, Dish, object]>([
  ['with its size and extras', largeNoodles, noodles, { dishPrice: 14, dishExtra: 'Large,Extras:Egg(x2)' }],
  ["at today's price", twoTeas, { ...tea, dishPrice: 4 }, { dishPrice: 4, dishCount: 2 }],
  ['as a deal, by the name of its size', ordered(1, { dishExtra: 'Large' }), noodles, { dishPrice: 11, specId: 2 }],
  ['as a set', ordered(3, { dishExtra: 'For two', dishItems: eggs(2) }), set, { dishPrice: 23, dishExtra: 'For two' }],
  ['in twos, as it comes now', ordered(2, { dishCount: 1 }), { ...tea, minOrderNumber: 2 }, { dishCount: 2 }],
])('a dish is ordered again %s', (_, dish, now, line) => {
  const { shortages, lines } = dishesAgain([dish], [now], 'Cloud Hill')
  expect(lines).toMatchObject([line])
  expect(shortages).toEqual([])
})

// A dish whose size or extras no longer fit is dropped whole, with 0 left, rather than ordered in
// another form. Where only the number is limited, what still fits is ordered.
it.each<[string, OrderDish, Dish, left: number]>([
  ['left the menu', twoTeas, noodles, 0],
  ['has another size now', largeNoodles, { ...noodles, detailList: noodles.detailList!.slice(0, 1) }, 0],
  ['comes in one size now', largeNoodles, { ...noodles, detailList: undefined }, 0],
  ['comes in sizes now', twoTeas, { ...tea, detailList: noodles.detailList }, 0],
  ['is without its extras', largeNoodles, { ...noodles, items: [] }, 0],
  ['takes fewer extras', largeNoodles, { ...noodles, items: [{ ...noodles.items![0]!, maxNumber: 1 }] }, 0],
  ['is sold out', twoTeas, { ...tea, goodsStock: 0 }, 0],
  ['is nearly sold out', twoTeas, { ...tea, goodsStock: 1 }, 1],
  ['has a limit now', twoTeas, { ...tea, maxOrderNumber: 1 }, 1],
  ['is a hot deal now', twoTeas, { ...tea, isSeckillDish: 'Y' }, 1],
])('a dish that %s is reported as a shortage', (_, dish, now, left) => {
  const { shortages, lines } = dishesAgain([dish], [now], 'Cloud Hill')
  expect(shortages).toEqual([{ dish, left }])
  // With nothing left there must be no line at all, not a line with a count of 0.
  expect(lines.map(({ dishCount }) => dishCount)).toEqual(left ? [left] : [])
})

// Earlier dishes are served first: of a stock of 3 the large noodles take 2, so 1 of the 2 small
// ones is left.
it('all sizes of a dish share its stock', () => {
  const smallNoodles = ordered(1, { dishDetailId: '1', dishSpecs: [{ specId: 1 }] as never })
  const { shortages, lines } = dishesAgain([largeNoodles, smallNoodles], [{ ...noodles, goodsStock: 3 }], 'Cloud Hill')
  expect(lines.map(({ dishCount }) => dishCount)).toEqual([2, 1])
  expect(shortages).toEqual([{ dish: smallNoodles, left: 1 }])
})
