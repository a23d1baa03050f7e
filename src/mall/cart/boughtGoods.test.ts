import { expect, test } from 'vitest'
import type { BoughtItem } from '@/restaurant/flashSale/services'
import { boughtLines, canStillUse } from './boughtGoods'

test.each([
  ['all that is left', [[5, 3]], [[2, 2]]],
  ['at most three of an item', [[5, 1]], [[3, 4]]],
  [
    'items up to three',
    [
      [1, 0],
      [1, 0],
      [1, 0],
      [1, 0],
    ],
    [
      [1, 1],
      [1, 1],
      [1, 1],
    ],
  ],
  [
    'no item that would be too much',
    [
      [2, 0],
      [2, 0],
      [1, 0],
    ],
    [[2, 2]],
  ],
  [
    'nothing that was used',
    [
      [2, 2],
      [1, 0],
    ],
    [[1, 1]],
  ],
])('of what was bought in flash sales, an order includes %s', (_, items, expected) => {
  const bought = items.map(([dishCount, usedCount], id) => ({ id, dishCount, usedCount }) as BoughtItem)
  const lines = boughtLines(bought)
  expect(lines.map(({ dishCount, goodsStock }) => [dishCount, goodsStock])).toEqual(expected)
  expect(canStillUse(lines, lines)).toBe(true)
})
