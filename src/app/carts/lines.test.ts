/*
 * Checks the functions that change the lines of a cart, without the app or a storage. Each change
 * gives either the new lines or a refusal whose first entry is a message key, and outcome turns
 * both into one text that the tables can compare. The policy passed along decides whether stock
 * and hot deals are tested and how far a line can be raised. Later tests send lines through
 * sentLines first, because orders and answers of the services come without the cart's own ids.
 */
import { describe, expect, it } from 'vitest'
import { policies } from './cartPolicies'
import { addLine, keepLines, lowerLine, raiseLine, sentLines, takeOutLines, type CartItem } from './lines'

const { group, mall, restaurant } = policies

const noodles = {
  dishId: 1,
  dishName: 'Noodles',
  dishPrice: 4.1,
  dishCount: 1,
  dishExtra: '',
  restaurantId: 101,
  goodsStock: 99,
} as CartItem

/**
 * Lines in the cart are "old" and added ones "new", so a result shows whether an addition was
 * merged: "old × 2" is one line that grew, "old × 1, new × 1" are two.
 */
const line = (is: Partial<CartItem> = {}): CartItem => ({ ...noodles, lineId: 'old', ...is })
const again = (is: Partial<CartItem> = {}): CartItem => ({ ...noodles, lineId: 'new', ...is })

const chosen = (itemType: string, itemId: number, itemCount = 1) => ({
  itemType,
  itemId,
  itemName: 'Egg',
  itemPrice: 1,
  itemCount,
})

/** Lines by id and count, or the text that says why they stay. */
const outcome = (changed: ReturnType<typeof addLine>) =>
  Array.isArray(changed)
    ? changed.map(({ lineId, dishCount }) => `${lineId} × ${dishCount}`).join(', ')
    : changed.why[0]

const large = { specId: 7, dishExtra: 'Large' }
/**
 * Combinations are never merged, not even with an equal one, and each has its stock to itself.
 */
const combination = { type: 'FREE_COMBINATION', dishExtra: 'For two' }
const flash = { type: 'seckillProduct' }
const goods = { type: 'goods' }
/**
 * Goods of a flash sale are tied to one purchase. Only those with the same seckillOrderId are
 * merged.
 */
const flashGoods = { type: 'goodsSeckillProduct', seckillOrderId: 5 }
const hotDeal = { isSeckillDish: 'Y' } as const

describe('adding', () => {
  // A dish that starts at three is added with a count of 3, but if it is there already, only one
  // more is added: 3 becomes 4. Otherwise the whole addition counts, so 4 and 2 are too many for a
  // stock of 5. Without a stated stock, 99 is the highest count. Lines from a flash sale go to the
  // front, and flash-sale goods aren't held to the stock: 2 are accepted with a stock of 1.
  it.each<[string, CartItem[], CartItem, string]>([
    ['into an empty cart', [], again(), 'new × 1'],
    ['the same again', [line()], again(), 'old × 2'],
    ['several of the same', [line()], again({ dishCount: 3 }), 'old × 4'],
    ['the same combination', [line(combination)], again(combination), 'old × 1, new × 1'],
    [
      'one more of a dish that starts at three',
      [line({ dishCount: 3 })],
      again({ dishCount: 3, minOrderNumber: 3 }),
      'old × 4',
    ],
    ['beyond the limit', [line({ dishCount: 2 })], again({ maxOrderNumber: 2 }), 'fixed.cartLimit'],
    ['beyond the stock', [line({ dishCount: 5 })], again({ goodsStock: 5 }), 'shop.stockN'],
    ['more at once than are in stock', [line({ dishCount: 4 })], again({ goodsStock: 5, dishCount: 2 }), 'shop.stockN'],
    ['a dish that is sold out', [], again({ goodsStock: 0 }), 'shop.stockN'],
    [
      'the hundredth of a dish without a stock',
      [line({ dishCount: 99 })],
      again({ goodsStock: undefined }),
      'shop.stockN',
    ],
    ['beside one bought in a flash sale', [line(flash)], again(), 'old × 1, new × 1'],
    ['more beside that one', [line(flash), line({ lineId: 'usual' })], again(), 'old × 1, usual × 2'],
    ['a dish of a flash sale, which stands first', [line()], again(flash), 'new × 1, old × 1'],
    ['flash-sale goods, which stand first', [line(goods)], again(flashGoods), 'new × 1, old × 1'],
    ['more flash-sale goods than the stock', [line(flashGoods)], again({ ...flashGoods, goodsStock: 1 }), 'old × 2'],
    [
      'flash-sale goods of another purchase',
      [line(flashGoods)],
      again({ ...flashGoods, seckillOrderId: 6 }),
      'new × 1, old × 1',
    ],
  ])('%s', (_, lines, added, result) => {
    expect(outcome(addLine(lines, added, restaurant))).toBe(result)
  })

  const withEggs = { dishExtra: 'Egg', dishItems: [chosen('Toppings', 3)] }
  // Lines are merged if the words, the specification and the group, id and count of the options
  // agree. One difference is enough for a second line. Ids are equal whether they come as text or
  // as numbers.
  it.each<[string, Partial<CartItem>, string]>([
    ['the same choices', withEggs, 'old × 2'],
    [
      'the same, with ids as text',
      { ...withEggs, dishId: '1' as never, dishItems: [chosen('Toppings', '3' as never)] },
      'old × 2',
    ],
    ['other words', { ...withEggs, dishExtra: 'Tofu' }, 'old × 1, new × 1'],
    ['another specification of the same name', { ...withEggs, specId: 7 }, 'old × 1, new × 1'],
    ['another option of the same name', { ...withEggs, dishItems: [chosen('Toppings', 4)] }, 'old × 1, new × 1'],
    ['the option from another group', { ...withEggs, dishItems: [chosen('Sides', 3)] }, 'old × 1, new × 1'],
    ['two portions of it', { ...withEggs, dishItems: [chosen('Toppings', 3, 2)] }, 'old × 1, new × 1'],
  ])('to a dish with %s', (_, is, result) => {
    expect(outcome(addLine([line(withEggs)], again(is), restaurant))).toBe(result)
  })

  it("updates the line with today's price, stock and limit", () => {
    // The old limit of 2 would refuse a third one, but the added dish has no limit any more and
    // its data counts. The result is 3 × 4.35 = 13.05.
    const [kept] = addLine(
      [line({ dishCount: 2, maxOrderNumber: 2 })],
      again({
        dishPrice: '4.35' as never,
        goodsStock: 4,
        maxOrderNumber: undefined,
      }),
      restaurant,
    ) as CartItem[]
    expect(kept).toMatchObject({ dishPrice: 4.35, totalAmount: '13.05', payAmount: 13.05, goodsStock: 4 })
    // The new stock of 4 is kept with the line: raising from 3 to 4 works, from 4 to 5 doesn't.
    expect(outcome(raiseLine([kept!], 'old', restaurant))).toBe('old × 4')
    expect(outcome(raiseLine([{ ...kept!, dishCount: 4 }], 'old', restaurant))).toBe('shop.stockN')
  })

  // The last refused pairs show that the rule works beyond two hot deals: a dish can't become a
  // hot deal while it is in the cart at its usual price, and nothing from a flash sale can join a
  // hot deal. Dishes at the usual price go with either.
  it.each<[string, CartItem[], Partial<CartItem>, string]>([
    ['a hot deal beside the usual', [line()], { dishId: 2, ...hotDeal }, 'old × 1, new × 1'],
    ['the usual beside a hot deal', [line(hotDeal)], { dishId: 2 }, 'old × 1, new × 1'],
    ['a second hot deal', [line(hotDeal)], { dishId: 2, ...hotDeal }, 'fixed.oneHotDeal'],
    ['a hot deal that is already there at the usual price', [line()], hotDeal, 'fixed.oneHotDeal'],
    ['one from a flash sale beside a hot deal', [line(hotDeal)], { dishId: 2, ...flash }, 'fixed.oneHotDeal'],
    ['one from a flash sale beside the usual', [line()], { dishId: 2, ...flash }, 'new × 1, old × 1'],
  ])('%s', (_, lines, is, result) => {
    expect(outcome(addLine(lines, again(is), restaurant))).toBe(result)
  })
})

describe('limits count for the whole order', () => {
  // Two are in the cart already, so one more in any other choice makes three, beyond a limit or a
  // stock of 2.
  const mild = line({ dishExtra: 'Mild', dishCount: 2 })
  // With this mark all specifications draw on one stock. Without it, each specification is counted
  // alone.
  const ofDish = { sharesStock: true } as const

  it.each<[string, CartItem[], Partial<CartItem>, string]>([
    ['the limit of a dish, whatever is chosen', [mild], { dishExtra: 'Hot', maxOrderNumber: 2 }, 'fixed.cartLimit'],
    ['the stock of a dish, whatever is chosen', [mild], { dishExtra: 'Hot', goodsStock: 2 }, 'shop.stockN'],
    ['not the stock of another specification', [mild], { ...large, goodsStock: 1 }, 'old × 2, new × 1'],
    ['the stock that all specifications share', [mild], { ...large, ...ofDish, goodsStock: 2 }, 'shop.stockN'],
    [
      'not the stock of another combination',
      [line({ ...combination, dishCount: 2 })],
      { ...combination, dishExtra: 'For four', goodsStock: 1 },
      'old × 2, new × 1',
    ],
    [
      'another dish counts for nothing',
      [line({ dishId: 2, dishCount: 5 })],
      { goodsStock: 1, maxOrderNumber: 1 },
      'old × 5, new × 1',
    ],
    [
      'a dish from a flash sale counts for nothing',
      [line(flash)],
      { goodsStock: 1, maxOrderNumber: 1 },
      'old × 1, new × 1',
    ],
  ])('%s', (_, lines, is, result) => {
    expect(outcome(addLine(lines, again(is), restaurant))).toBe(result)
  })

  it('also when a line is raised', () => {
    // The raised line has a count of only 1, but with the two mild ones the dish has reached its
    // limit of 3.
    const lines = [mild, again({ dishExtra: 'Hot', maxOrderNumber: 3 })]
    expect(outcome(raiseLine(lines, 'new', restaurant))).toBe('fixed.cartLimit')
  })
})

// The noodles have a stock of 99, so the row for the highest count sets 500. Otherwise the stock
// would refuse first. A hot deal can't be raised, even if it is the only line.
it.each<[string, Partial<CartItem>, string]>([
  ['one more', {}, 'old × 2'],
  ['up to the limit', { dishCount: 2, maxOrderNumber: 2 }, 'fixed.cartLimit'],
  ['up to the stock', { dishCount: 99 }, 'shop.stockN'],
  ['up to the highest count of a line', { dishCount: 199, goodsStock: 500 }, 'fixed.cartMost'],
  ['never a hot deal', hotDeal, 'fixed.oneHotDeal'],
])('raising: %s', (_, is, result) => {
  expect(outcome(raiseLine([line(is)], 'old', restaurant))).toBe(result)
})

// The two results are those of raising and of adding. In a group they differ at 99: raising stops
// there, while adding still makes 100. A limit of the dish itself holds for both.
it.each([
  ['a mall shop', mall, { ...hotDeal, goodsStock: 2 }, ['old × 2', 'old × 2']],
  ['a group, which asks for no stock', group, { ...hotDeal, goodsStock: 1 }, ['old × 2', 'old × 2']],
  ['a group, up to 99', group, { dishCount: 99 }, ['fixed.cartMost', 'old × 100']],
  ['a group, up to a limit', group, { maxOrderNumber: 1 }, ['fixed.cartLimit', 'fixed.cartLimit']],
])('in the cart of %s', (_, policy, is, results) => {
  const lines = [line(is)]
  // Adds one at a time. With the count of the row, the line of 99 would grow by 99.
  const added = again({ ...is, dishCount: 1 })
  expect([raiseLine(lines, 'old', policy), addLine(lines, added, policy)].map(outcome)).toEqual(results)
})

// A line can't stay below its minimum: 3 − 1 = 2 is less than the 3 that must be ordered, so the
// whole line goes.
it.each<[string, Partial<CartItem>, string]>([
  ['one fewer', { dishCount: 3 }, 'old × 2'],
  ['the last one goes', {}, ''],
  ['fewer than can be ordered goes', { dishCount: 3, minOrderNumber: 3 }, ''],
])('lowering: %s', (_, is, result) => {
  expect(outcome(lowerLine([line(is)], 'old'))).toBe(result)
})

it('the totals follow the count, to the cent', () => {
  // In floating point, 3 × 4.1 is 12.299999999999999, so the amount must be rounded to come out as
  // 12.3.
  const raised = raiseLine([line({ dishCount: 2 })], 'old', restaurant) as CartItem[]
  expect(raised).toMatchObject([{ totalAmount: '12.30', payAmount: 12.3 }])
  expect(lowerLine(raised, 'old')).toMatchObject([{ totalAmount: '8.20', payAmount: 8.2 }])
})

// Ordered lines are found by content, and their counts are subtracted: 5 − 2 = 3. Size and flash
// sale are part of the content, the order of the lists isn't. An ordered line that is no longer in
// the cart is passed over.
it.each<[string, CartItem[], CartItem[], string]>([
  ['more of the same', [line({ dishCount: 5 })], [line({ dishCount: 2 })], 'old × 3'],
  ['another dish', [line(), again({ dishId: 2 })], [line()], 'new × 1'],
  ['another size', [line(), again(large)], [line()], 'new × 1'],
  ['one at its usual price', [line(flash), again()], [line(flash)], 'new × 1'],
  ['nothing', [line(), again(combination)], [line(combination), line()], ''],
  ['what another window has left', [again({ dishId: 2 })], [line()], 'new × 1'],
])('an order leaves what was added to the cart meanwhile: %s', (_, lines, ordered, left) => {
  expect(outcome(takeOutLines(lines, sentLines(ordered)))).toBe(left)
})

describe("keeping the lines of a services' answer", () => {
  const lines = [
    line({ lineId: 'a', dishItems: [chosen('Spice', 1)], dishExtra: 'Mild', deliveryType: 'ticket' }),
    line({ lineId: 'b', dishItems: [chosen('Spice', 2)], dishExtra: 'Hot', dishCount: 3 }),
    line({ lineId: 'c', dishId: 2, sharesStock: true }),
  ]
  const [mild, hot, tea] = sentLines(lines) as [CartItem, CartItem, CartItem]

  // The result keeps the order of the cart, whatever the order of the answer, and a count of 0
  // takes a line out. Lines without an id are matched by content, where choices in other words
  // still find their line. A line with an id is looked up by that alone: "gone" finds nothing,
  // although the rest equals line b.
  it.each<[string, CartItem[], string]>([
    ['all', [mild, hot, tea], 'a × 1, b × 3, c × 1'],
    ['fewer, in another order', [tea, hot], 'b × 3, c × 1'],
    ['smaller', [mild, { ...hot, dishCount: 2 }], 'a × 1, b × 2'],
    ['nothing left of one', [mild, { ...hot, dishCount: 0 }], 'a × 1'],
    ['text for numbers', [{ ...hot, dishId: '1', dishCount: '3' } as never], 'b × 3'],
    ['choices in other words', [{ ...mild, dishItems: [], dishExtra: '微辣' }, hot], 'a × 1, b × 3'],
    ['a dish that was taken out meanwhile', [mild, { ...tea, dishId: 3 }], 'a × 1'],
    ['some lines of the cart itself', [lines[1]!], 'b × 3'],
    ['a line that was taken out meanwhile', [{ ...lines[1]!, lineId: 'gone' }], ''],
  ])('%s', (_, answer, result) => {
    expect(outcome(keepLines(lines, answer))).toBe(result)
  })

  it('updates prices, and keeps ids and fields that the answer leaves out', () => {
    const { dishId, restaurantId } = mild
    // The answer has text for ids and price. The kept line must have numeric ids as before, and
    // the null for deliveryType must not replace "ticket".
    const answer = { ...mild, dishId: `${dishId}`, restaurantId: `${restaurantId}`, dishPrice: '5.5', goodsStock: 3 }
    const kept = { totalAmount: '5.50', goodsStock: 3, deliveryType: 'ticket', dishId, restaurantId }
    expect(keepLines(lines, [{ ...answer, deliveryType: null } as never])).toMatchObject([kept])
  })

  it('leaves our own fields out of what is sent', () => {
    expect(Object.keys(tea)).not.toContain('lineId')
    // The line behind tea has sharesStock set, so its absence here shows that it was removed.
    expect(Object.keys(tea)).not.toContain('sharesStock')
  })
})
