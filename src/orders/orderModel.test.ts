/*
 * Pins down how order codes are read: progress, whether the rider can be called, who leads a group
 * and how much of a rider's name is shown. The tables concentrate on the borders between codes.
 */
import { expect, test } from 'vitest'
import type { OrderRecord } from '@/app/orders'
import { canCallRider, isOfOtherLeader, progressOf, riderName } from './orderModel'

// At status 3 the payment decides: unpaid gives 0, but cash for the rider counts as received and
// gives 1. Status 10 is cancelled and falls back to 0, while 11 counts as arrived.
test.each([
  [{ orderStatus: 0, payStatus: 0 }, 0],
  [{ orderStatus: 3, payStatus: 0 }, 0],
  [{ orderStatus: 3, payStatus: 0, payType: 'CASH_PAY' }, 1],
  [{ orderStatus: 3 }, 1],
  [{ orderStatus: 6 }, 2],
  [{ orderStatus: 8 }, 3],
  [{ orderStatus: 9 }, 4],
  [{ orderStatus: 10 }, 0],
  [{ orderStatus: 11 }, 4],
])('the progress of an order with %j is %i', (more, progress) => {
  // The row is spread last, so its `payStatus` replaces the default of 1, which means paid here.
  expect(progressOf({ orderStatusDesc: '', payStatus: 1, ...more })).toBe(progress)
})

test.each([
  [6, '81112222', true],
  [8, '', false],
  [9, '81112222', false],
  [10, '81112222', false],
  [13, '81112222', true],
])('at status %i with the number "%s" the rider can be called: %s', (orderStatus, deliveryManMobile, expected) => {
  expect(canCallRider({ orderStatus, deliveryManMobile } as OrderRecord)).toBe(expected)
})

test.each<[Partial<OrderRecord>, boolean]>([
  [{ groupOrder: 'Y', userId: 10_001 }, false],
  [{ groupOrder: 'Y', userId: 10_002 }, true],
  [{ userId: 10_002 }, false],
])('for user 10001, somebody else leads the group of an order with %j: %s', (order, expected) => {
  expect(isOfOtherLeader(order, 10_001)).toBe(expected)
})

// Places 5 to 10, counted from 0, become stars: of 14 letters the first five and the last three
// remain. A name of four letters has nothing at those places.
test.each([
  ['buffet', 'Chandrasekaran', 'Chand******ran'],
  ['buffet', 'Siti', 'Siti'],
  ['takeout_food', 'Chandrasekaran', 'Chandrasekaran'],
])('an order of the type %s names its rider %s as %s', (orderType, deliveryManName, shown) => {
  expect(riderName({ orderType, deliveryManName } as OrderRecord)).toBe(shown)
})
