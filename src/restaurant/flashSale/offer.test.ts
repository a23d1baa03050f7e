import { expect, test } from 'vitest'
import { groupsOf, isListed, offerState, percentLeft, percentOff, saleState } from './offer'

const sale = { startTime: '2024-05-06 18:00:00', endTime: '2024-05-06 20:00:00' }

test.each([
  ['2024-05-06T17:59:59.999+08:00', 'upcoming', 'SG'],
  ['2024-05-06T18:00:00+08:00', 'onSale', 'SG'],
  ['2024-05-06T20:00:00+08:00', 'onSale', 'SG'],
  ['2024-05-06T20:00:01+08:00', 'ended', 'SG'],
  ['2024-05-06T18:00:00+08:00', 'upcoming', 'VN'],
])('at %s a sale is %s in %s', (now, state, countryCode) => {
  expect(saleState(sale, new Date(now), countryCode)).toBe(state)
})

test('nothing can be bought in a sale without an end', () => {
  expect(saleState({ ...sale, endTime: '' }, new Date('2024-05-06T19:00+08:00'), 'SG')).toBe('upcoming')
})

test.each([
  [1, 'onSale'],
  [0, 'soldOut'],
  [-1, 'soldOut'],
])('with %d left, an offer is %s', (seckillStock, state) => {
  expect(offerState({ seckillStock }, 'onSale')).toBe(state)
})

test.each([
  [10, 6.99, 30],
  [10, 3.3, 67],
  [10, 4.3, 57],
  [10, 10, 0],
  [0, 5, 0],
])('from %d to %d is %d %% off', (origPrice, seckillPrice, percent) => {
  expect(percentOff({ origPrice, seckillPrice })).toBe(percent)
})

test.each([
  [3, 1, 75],
  [0, 0, 0],
  [-1, 20, 0],
])('%d left and %d sold are %d %%', (seckillStock, salesCount, percent) => {
  expect(percentLeft({ seckillStock, salesCount })).toBe(percent)
})

test.each([
  [0, true],
  ['', true],
  [undefined, true],
  [1, false],
  ['1', false],
])('an offer with the status %j is listed: %s', (status, listed) => {
  expect(isListed({ status })).toBe(listed)
})

test('only options that are on sale can be chosen, and groups without any are left out', () => {
  const mild = { itemName: '微辣', isOnSale: 'Y' } as const
  const groups = [
    { itemType: '辣度', itemList: [mild, { itemName: '特辣' }, { itemName: '中辣', isOnSale: 'N' } as const] },
    { itemType: '配饭', itemList: [] },
  ]
  expect(groupsOf({ itemsJsonArray: groups })).toEqual([{ itemType: '辣度', itemList: [mild] }])
})
