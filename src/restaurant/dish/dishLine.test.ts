/*
 * Checks how a choice becomes a cart line, and how a stored line is brought up to date. `choose`
 * builds a choice with the same functions as the dish box, then `orderLine` returns either the
 * line or the first thing that is missing. The last group passes such a line, with outdated values
 * put in, to `lineToday` together with a menu. Fixtures give the dish and its specification
 * different prices and stocks, so a result shows which of them it came from.
 */
import { beforeAll, describe, expect, it } from 'vitest'
import type { CartItem } from '@/app/carts'
import { setLocale, t } from '@/locale'
import type { Dish, DishDetail, DishItem, DishItemGroup } from '../services'
import {
  addOnPolicy,
  groupPolicy,
  homePolicy,
  pickSpecification,
  raiseOption,
  searchPolicy,
  startChoice,
  storefrontPolicy,
  type DishChoice,
} from './dishChoice'
import { orderLine } from './dishLine'
import { lineToday } from './lineAgain'

beforeAll(() => setLocale('zh-CN'))

const name = '云山小馆'

const large: DishDetail = { specId: 7, detailName: '大份', dishPrice: 12, dishPriceWithTax: 13, goodsStock: 5 }
const mild: DishItem = { itemId: 1, itemName: '微辣' }
const hot: DishItem = { itemId: 2, itemName: '特辣' }
/**
 * The taxed price differs from the plain one, so a total that used it by mistake would be 0.1 too
 * high for each egg.
 */
const egg: DishItem = { itemId: 3, itemName: '蛋', itemPrice: 1.5, itemPriceWithTax: 1.6, itemRestaurantPrice: 1.2 }

/**
 * Without `isMandatory: 'N'` a group is required, and without limits it takes one option.
 */
const spice = (is: Partial<DishItemGroup> = {}): DishItemGroup => ({ itemType: '辣度', itemList: [mild, hot], ...is })
const extras: DishItemGroup = { itemType: '加料', isMandatory: 'N', maxNumber: 3, itemList: [egg] }

const noodles: Dish = {
  dishId: 1,
  dishName: '担担面',
  dishPrice: 9,
  dishPriceWithTax: 10,
  dishImgs: 'big.png',
  dishThumbs: 'small.png',
  categoryId: 4,
  restaurantId: 101,
  type: 'NORMAL',
  goodsStock: 20,
}

/** Chooses a specification, and each option as often as it is listed. */
const choose = (dish: Dish, specification?: DishDetail, options: DishItem[] = [], policy = storefrontPolicy) =>
  options.reduce(
    (choice, option) => {
      // The group is found by object, so `options` must hold the very objects of the dish's menu.
      const group = dish.items!.find(({ itemList }) => itemList.includes(option))!
      // The cast skips the check for a refusal, so the listed options must fit the limits of their
      // group. A refusal has no `counts`, and the next step would fail on it.
      return raiseOption(choice, group, option) as DishChoice
    },
    specification ? pickSpecification(startChoice(dish, policy), specification) : startChoice(dish, policy),
  )

describe('what is missing', () => {
  // Both groups use the ids 1 and 2. That doesn't mix them up here, since counts are kept by
  // option object.
  const [meat, vegetable] = ['荤', '素'].map((itemType): DishItemGroup => ({
    itemType,
    maxNumber: 3,
    itemList: [1, 2].map((itemId) => ({ itemId, itemName: `${itemType}${itemId}` })),
  }))
  const [pork, beef] = meat!.itemList
  const set = { specId: 1, detailName: '套餐', dishPrice: 20, detailDefine: '{"荤":2,"素":1}' }
  const combination = { type: 'FREE_COMBINATION', detailList: [set], items: [meat!, vegetable!] }
  const noMatch = '规格和菜的数量不匹配'

  // Each row has its changes to the noodles, the specification, the options and the expected
  // refusal. Two to five accepts a single option, because the storefront ignores the least number
  // once there is a largest one. A combination compares portions, so pork twice fills its 2. A
  // group that its definition doesn't name is a mismatch even when optional, because no count
  // equals NaN.
  it.each<[string, Partial<Dish>, DishDetail | undefined, DishItem[], string | undefined]>([
    ['nothing of a plain dish', {}, undefined, [], undefined],
    ['the specification', { detailList: [large], items: [spice()] }, undefined, [], '请选择规格'],
    ['a required choice', { detailList: [large], items: [spice()] }, large, [], '请选择辣度'],
    ['one of exactly two', { items: [spice({ mustSelectNumber: 2 })] }, undefined, [hot], '固定选2个辣度'],
    ['nothing of exactly two', { items: [spice({ mustSelectNumber: 2 })] }, undefined, [hot, hot], undefined],
    ['nothing optional', { items: [spice({ mustSelectNumber: 2, isMandatory: 'N' })] }, undefined, [], undefined],
    ['one of at least two', { items: [spice({ minNumber: 2 })] }, undefined, [hot], '最少选择2个辣度'],
    ['nothing between two and five', { items: [spice({ minNumber: 2, maxNumber: 5 })] }, undefined, [hot], undefined],
    ['nothing of an empty group', { items: [spice({ itemList: [] })] }, undefined, [], undefined],

    ['the combination', combination, undefined, [], '请选择规格'],
    ['part of a combination', combination, set, [pork!, vegetable!.itemList[0]!], noMatch],
    ['nothing of two portions of the same', combination, set, [pork!, pork!, vegetable!.itemList[0]!], undefined],
    ['nothing of a whole combination', combination, set, [pork!, beef!, vegetable!.itemList[0]!], undefined],
    ['a group that the combination forgot', { ...combination, items: [spice({ isMandatory: 'N' })] }, set, [], noMatch],
  ])('%s', (_, is, specification, options, refusal) => {
    const line = orderLine(choose({ ...noodles, ...is }, specification, options), name)
    expect('why' in line ? t(...line.why) : undefined).toBe(refusal)
  })

  it('is the least number of a "selectMin" group, for an add-on', () => {
    const dish = { ...noodles, items: [spice({ minNumber: 2, maxNumber: 5, optionSelectType: 'selectMin' })] }
    expect(orderLine(choose(dish, undefined, [hot], addOnPolicy), name)).toMatchObject({
      why: ['fixed.needsAtLeast', { count: 2, group: '辣度' }],
    })
    // The same dish passes with the storefront policy, which doesn't check "selectMin".
    expect(orderLine(choose(dish, undefined, [hot]), name)).not.toHaveProperty('why')
  })

  it('is named with its part of the dish box', () => {
    const dish = { ...noodles, detailList: [large], items: [extras, spice()] }
    expect(orderLine(choose(dish), name)).toMatchObject({ at: 'specification' })
    // `extras` comes first but is optional, so the search for a missing part goes on to the spice
    // group.
    expect(orderLine(choose(dish, large), name)).toMatchObject({ at: dish.items[1] })
  })
})

describe('the line', () => {
  const dish = { ...noodles, detailList: [large], items: [spice(), extras] }

  it('contains every choice', () => {
    // The eggs are chosen first, yet the line follows the menu and starts with the spice. The
    // price is 12 + 2 × 1.5 = 15, and the stock of 5 is the specification's, not the dish's 20.
    // `toEqual` ignores fields that are undefined, such as the order limits here.
    expect(orderLine(choose(dish, large, [egg, egg, mild]), name)).toEqual({
      dishId: 1,
      dishName: '担担面',
      categoryId: 4,
      restaurantId: 101,
      restaurantName: '云山小馆',
      type: 'NORMAL',
      deliveryType: '',
      image: 'small.png',
      dishPrice: 15,
      dishCount: 1,
      goodsStock: 5,
      specId: 7,
      dishSpecs: [{ specId: 7, specName: '大份', specPrice: 12, specCount: 1, dishId: 1, totalAmount: 12 }],
      dishItems: [
        { itemId: 1, itemName: '微辣', itemPrice: 0, itemRestaurantPrice: 0, itemCount: 1, itemType: '辣度' },
        { itemId: 3, itemName: '蛋', itemPrice: 1.5, itemRestaurantPrice: 1.2, itemCount: 2, itemType: '加料' },
      ],
      noPriceDishItems: [expect.objectContaining({ itemId: 1 })],
      havePriceDishItems: [expect.objectContaining({ itemId: 3 })],
      dishExtra: '大份,辣度:微辣,加料:蛋(x2)',
    })
  })

  // The rows list just the fields that matter to them. 特辣 is second in its group, so it appears
  // without the group's name. A largest number alone brings a least number of 1, and a least
  // number of 2 is also the starting count.
  it.each<[string, DishChoice, object]>([
    [
      'a plain dish',
      choose(noodles),
      {
        dishPrice: 9,
        goodsStock: 20,
        sharesStock: true,
        specId: null,
        dishSpecs: [],
        dishItems: [],
        dishExtra: '',
      },
    ],
    ['names a group only before its first option', choose(dish, large, [hot]), { dishExtra: '大份,特辣' }],
    ['a limit', choose({ ...noodles, maxOrderNumber: 3 }), { dishCount: 1, minOrderNumber: 1, maxOrderNumber: 3 }],
    ['a least number', choose({ ...noodles, minOrderNumber: 2 }), { dishCount: 2, minOrderNumber: 2 }],
    ['no thumbnail', choose({ ...noodles, dishThumbs: '' }), { image: 'big.png' }],
    [
      "the menu's prices in the search, too",
      choose(dish, large, [egg, mild], searchPolicy),
      {
        dishPrice: 13.5,
        dishSpecs: [{ specPrice: 12, totalAmount: 12 }],
        havePriceDishItems: [{ itemPrice: 1.5 }],
      },
    ],
  ])('%s', (_, choice, line) => {
    expect(orderLine(choice, name)).toMatchObject(line)
  })

  it('of a combination has the name of the specification, and the options', () => {
    const set = { ...large, detailDefine: '{"辣度":1,"加料":2}' }
    const combination = { ...dish, type: 'FREE_COMBINATION', detailList: [set] }
    // The definition must match the choices, here one spice and two extras, or the result would be
    // a refusal. The options stay in `dishItems` but are left out of the text.
    expect(orderLine(choose(combination, set, [egg, egg, mild]), name)).toMatchObject({
      dishExtra: '大份',
      specId: null,
      dishSpecs: [],
      dishItems: [{ itemId: 1 }, { itemId: 3, itemCount: 2 }],
    })
  })

  it('has prices as numbers, even if services send text', () => {
    const priced = { ...egg, itemPrice: '1.50' as never }
    const dish = { ...noodles, dishPrice: '9.00' as never, items: [{ ...extras, itemList: [priced] }] }
    // The sum is 9 + 1.5 = 10.5. If the base price stayed text, adding the extra would join the
    // two instead.
    expect(orderLine(choose(dish, undefined, [priced]), name)).toMatchObject({
      dishPrice: 10.5,
      havePriceDishItems: [{ itemPrice: 1.5 }],
    })
  })

  it.each([
    ['home', homePolicy],
    ['a group order', groupPolicy],
  ])("leaves out the restaurant's own prices in %s", (_, policy) => {
    const line = orderLine(choose(dish, large, [egg, mild], policy), name) as CartItem
    // The egg is at index 1 although it was chosen first, because the spice group precedes it on
    // the menu.
    expect(line.dishItems[1]).toEqual({ itemId: 3, itemName: '蛋', itemPrice: 1.5, itemCount: 1, itemType: '加料' })
  })
})

describe('a line of a stored cart', () => {
  // It has the same `specId` as `large` but another name and stock, so a match by name can be told
  // from one by id.
  const set = { ...large, detailName: '双人餐', detailDefine: '{}', goodsStock: 3 }
  // Chosen today, this line would cost 15. The price of 11, the stock of 50 and the limit of 2
  // stand for outdated values that an update has to replace.
  const kept = {
    ...(orderLine(choose({ ...noodles, detailList: [large], items: [extras] }, large, [egg, egg]), name) as CartItem),
    dishPrice: 11,
    dishCount: 4,
    goodsStock: 50,
    maxOrderNumber: 2,
  }

  // Price and limits are updated separately. If the eggs are gone, the rebuilt line has 0 options
  // instead of 2 and is dropped, so 11 stays while the stock still becomes 5. The count of 4 is
  // kept throughout. A combination's line has no `specId`, so its specification is found by the
  // name in `dishExtra`.
  it.each<[string, Partial<Dish>, Partial<CartItem>, object]>([
    ["today's price", { detailList: [large], items: [extras] }, {}, { dishPrice: 15, dishCount: 4 }],
    ['no other price if a choice is gone', { detailList: [large] }, {}, { dishPrice: 11, dishCount: 4 }],
    ['what its specification has left', { detailList: [large] }, {}, { goodsStock: 5, maxOrderNumber: undefined }],
    [
      'what the dish has left, as its specification has no stock',
      { detailList: [{ ...large, goodsStock: 0 }] },
      {},
      { goodsStock: 20, sharesStock: true },
    ],
    ['what the dish has left', {}, { specId: null }, { goodsStock: 20, sharesStock: true }],
    [
      'what its combination has left',
      { type: 'FREE_COMBINATION', detailList: [set] },
      { specId: null, dishExtra: '双人餐' },
      { goodsStock: 3 },
    ],
    ['a new limit', { maxOrderNumber: 1 }, {}, { maxOrderNumber: 1 }],
    ['nothing of another dish', { dishId: 2 }, {}, { goodsStock: 50, maxOrderNumber: 2 }],
    [
      'nothing where it was bought in a flash sale',
      {},
      { type: 'seckillProduct' },
      { goodsStock: 50, maxOrderNumber: 2 },
    ],
  ])('gets %s', (_, dish, is, expected) => {
    expect(lineToday({ ...kept, ...is }, [{ ...noodles, ...dish }])).toMatchObject(expected)
  })
})
