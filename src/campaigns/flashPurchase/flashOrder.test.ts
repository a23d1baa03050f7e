/*
 * Checks isSameOrder with listed purchases that differ from the sent order in one respect at a
 * time.
 */
import { expect, it } from 'vitest'
import type { Purchase } from '@/app/orders'
import { isSameOrder } from './flashOrder'
import type { FlashOrderPayload } from './services'

const item = { itemThumbs: 'dish/duck-rice', itemCount: 2 }
const sent = { shopId: 103, orderItemList: [item] } as FlashOrderPayload

it.each([
  ['the same', {}, item, true],
  ['the same, with the id as a text', { shopId: '103' }, item, true],
  ['of another shop', { shopId: 104 }, item, false],
  ['of one instead of two', {}, { ...item, itemCount: 1 }, false],
])('an order that may have arrived is recognised: it is %s', (_, more, listed, isSame) => {
  // The name is blank here, since the comparison rests on shop, picture and count alone.
  const order = { shopId: 103, orderItemList: [{ ...listed, itemName: '' }], ...more } as Purchase
  expect(isSameOrder(order, sent)).toBe(isSame)
})
