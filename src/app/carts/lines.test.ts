import { describe, expect, it } from 'vitest'
import { addLine, lowerLine, raiseLine, type CartItem } from './lines'

const noodles = {
  dishId: 1, dishName: 'Noodles', dishPrice: 4.1, dishCount: 1, dishExtra: '', restaurantId: 101, goodsStock: 99,
} as CartItem

const line = (is: Partial<CartItem> = {}): CartItem => ({ ...noodles, lineId: 'old', ...is })
const again = (is: Partial<CartItem> = {}): CartItem => ({ ...noodles, lineId: 'new', ...is })

/** Lines by id and count, or the reason why they stay. */
const outcome = (changed: ReturnType<typeof addLine>) =>
  (Array.isArray(changed) ? changed.map(({ lineId, dishCount }) => `${lineId} × ${dishCount}`).join(', ') : changed.why)

describe('adding', () => {
  const large = { dishExtra: 'Large' }
  const combination = { type: 'FREE_COMBINATION' }
  const flash = { type: 'seckillProduct' }
  const goods = { type: 'goods' }
  const flashGoods = { type: 'goodsSeckillProduct' }

  it.each<[string, CartItem[], CartItem, string]>([
    ['into an empty cart', [], again(), 'new × 1'],
    ['the same again', [line()], again(), 'old × 2'],
    ['several of the same', [line()], again({ dishCount: 3 }), 'old × 4'],
    ['the same with other options', [line()], again(large), 'old × 1, new × 1'],
    ['the same combination', [line(combination)], again(combination), 'old × 1, new × 1'],
    ['one more of what starts at three', [line({ dishCount: 3 })], again({ dishCount: 3, minOrderNumber: 3 }), 'old × 4'],
    ['beyond the limit', [line({ dishCount: 2 })], again({ maxOrderNumber: 2 }), 'limit'],
    ['beyond the stock', [line({ dishCount: 5 })], again({ goodsStock: 5 }), 'stock'],
    ['more at once than there are', [line({ dishCount: 4 })], again({ goodsStock: 5, dishCount: 2 }), 'stock'],
    ['what is sold out', [], again({ goodsStock: 0 }), 'stock'],
    ['the hundredth of what nobody counts', [line({ dishCount: 99 })], again({ goodsStock: undefined }), 'stock'],
    ['beside one bought in a flash sale', [line(flash)], again(), 'old × 1, new × 1'],
    ['more beside that one', [line(flash), line({ lineId: 'usual' })], again(), 'old × 1, usual × 2'],
    ['a dish of a flash sale, which stands first', [line()], again(flash), 'new × 1, old × 1'],
    ['flash-sale goods, which stand first', [line(goods)], again(flashGoods), 'new × 1, old × 1'],
    ['more flash-sale goods than the stock', [line(flashGoods)], again({ ...flashGoods, goodsStock: 1 }), 'old × 2'],
  ])('%s', (_, lines, added, result) => {
    expect(outcome(addLine(lines, added))).toBe(result)
  })

  it('takes the new price for all of a line', () => {
    expect(addLine([line({ dishCount: 2 })], again({ dishPrice: 4.35 })))
      .toMatchObject([{ dishPrice: 4.35, totalAmount: '13.05', payAmount: 13.05 }])
  })
})

it.each<[string, Partial<CartItem>, string]>([
  ['one more', {}, 'old × 2'],
  ['up to the limit', { dishCount: 2, maxOrderNumber: 2 }, 'limit'],
  ['up to the stock', { dishCount: 99 }, 'stock'],
  ['up to what a line may hold', { dishCount: 199, goodsStock: 500 }, 'most'],
])('raising: %s', (_, is, result) => {
  expect(outcome(raiseLine([line(is)], 'old'))).toBe(result)
})

it.each<[string, Partial<CartItem>, string]>([
  ['one fewer', { dishCount: 3 }, 'old × 2'],
  ['the last one goes', {}, ''],
  ['fewer than can be ordered goes', { dishCount: 3, minOrderNumber: 3 }, ''],
])('lowering: %s', (_, is, result) => {
  expect(outcome(lowerLine([line(is)], 'old'))).toBe(result)
})

it('keeps the totals in step, to the cent', () => {
  const raised = raiseLine([line({ dishCount: 2 })], 'old') as CartItem[]
  expect(raised).toMatchObject([{ totalAmount: '12.30', payAmount: 12.3 }])
  expect(lowerLine(raised, 'old')).toMatchObject([{ totalAmount: '8.20', payAmount: 8.2 }])
})
