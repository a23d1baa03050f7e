/*
 * Tries `judge` on single red packets against one basic order, then `choosePacket` on a list of
 * them. A row of the two tables holds a red packet and, where needed, the facts in which its order
 * differs; these are laid over the basic order before judging. The first table expects an amount,
 * the second an amount of 0 and the key of the reason. `judge` answers with the first check that
 * fails, so reordering its checks can change the reasons expected here.
 */
import { expect, test } from 'vitest'
import type { CartItem } from '../carts'
import type { RedPacket } from './redPacket'
import { choosePacket, judge, NO_PACKET, type PacketOrder } from './redPacketRules'

/**
 * The number of the dish is ten times that of its restaurant: restaurant 7 sells dish 70 and
 * restaurant 9 sells dish 90, which the rows with `dishIds` rely on.
 */
const line = (restaurantId: number, payAmount: number, more: Partial<CartItem> = {}) =>
  ({ dishId: restaurantId * 10, restaurantId, payAmount, dishCount: 1, ...more }) as CartItem

/** Dishes for 30 with a discount of 2, and a delivery fee of 5. */
const order: PacketOrder = { lines: [line(7, 20), line(9, 10)], dishes: 28, deliveryFee: 5, traits: [] }
/**
 * Without a fee, whatever takes off the delivery fee is capped at 0, even if the order has the
 * trait that the red packet asks for.
 */
const pickup = { deliveryFee: 0 }

/**
 * Unless a row adds conditions, hours or an origin, only the kind and the balance limit what it
 * takes off.
 */
const packet = (useWay: number | string, balance: number, more: Partial<RedPacket> = {}): RedPacket => ({
  id: 1,
  userVoucherId: 1,
  name: 'Lunch',
  status: 'A',
  currencySign: '$',
  useWay,
  balance,
  ...more,
})
/**
 * `more` lands inside `useConditions`, next to the minimum, so a row can combine the minimum with
 * a restaurant.
 */
const from = (minOrderAmount: number | string, more = {}) => ({ useConditions: { minOrderAmount, ...more } })
/**
 * Replaces both lines, so that 10 of the 30 is recommended. That has to be more than
 * `useRestrictions`: 9.9 lets the red packet through, 10 doesn't.
 */
const recommended = { lines: [line(7, 20), line(7, 10, { isRecommend: 'Y' })] }
/**
 * Both fields are needed, as the status is ignored where no hours are given.
 */
const atNight = { periodTime: '21:00-23:00', periodStatus: 'I' } as const

// What counts is the lesser of the red packet's worth and the price it may reduce. Worth 15 but
// only for restaurant 9, it finds a line of 10 and takes off 10. Worth 40 for all dishes, it stops
// at the discounted 28, not at 30.
test.each<[string, RedPacket, number, Partial<PacketOrder>?]>([
  ['cash', packet(2, 8), 8],
  ['cash, its code as text', packet('2', 8), 8],
  ['cash worth more than what is left of the dishes', packet(2, 40), 28],
  ['cash whose minimum is reached at its very amount', packet(2, 8, from(28)), 8],
  ['cash for one restaurant', packet(2, 15, { useConditions: { restaurantId: '9' } }), 10],
  ['cash for a dish', packet(2, 15, { useConditions: { dishIds: ['90'] } }), 10],
  ['cash for several restaurants', packet(2, 15, { useConditions: { restaurantIds: ['7', 9] } }), 15],
  ['delivery', packet(1, 3), 3],
  ['delivery worth more than the fee', packet(1, 8), 5],
  ['delivery, with dishes that cost nothing any more', packet(1, 3), 3, { dishes: 0 }],
  ['recommended dishes', packet(3, 15, { useRestrictions: 9.9 }), 10, recommended],
  ['nearby, whatever it is worth', packet(12, 1), 3, { traits: ['near'], nearFee: 3 }],
  ['nearby, beyond the distance', packet(12, 1), 1, { traits: ['near'] }],
  ['the mall', packet(4, 2), 2, { traits: ['mall'] }],
  ['the next day', packet(5, 2), 2, { traits: ['nextDay'] }],
  ['delivery ahead of time', packet(10, 2), 2, { traits: ['preOrder'] }],
  ['dishes ahead of time', packet(11, 2), 2, { traits: ['preOrder'] }],
  ['the monthly card', packet(13, 2), 2, { traits: ['monthly'] }],
  [
    'the monthly card at a restaurant that delivers itself',
    packet(13, 2, { promoter: 1000, obtainWay: 'deliveryFeeMonthlyCardV2' }),
    2,
    { traits: ['monthly'], isSelfDelivered: true },
  ],
  [
    'new users, with the one fee for the island',
    packet(1, 2, { obtainWay: 'newUserRegister' }),
    2,
    { isIslandwide: true },
  ],
])('a red packet for %s takes off what it can', (_, tried, off, more) => {
  // Compares the whole verdict, so an amount that comes with a refusal fails too.
  expect(judge(tried, { ...order, ...more })).toEqual({ off })
})

// An undefined reason means that the red packet's own conditions rule the order out, which `judge`
// reports without a refusal. A minimum is held against the allowed dishes, capped by what is left
// to pay: restaurant 7 has a line of 20, but with `dishes` at 15 it misses a minimum of 18.
test.each<[string, RedPacket, string | undefined, Partial<PacketOrder>?]>([
  ['the minimum isn’t reached', packet(2, 8, from('28.01')), 'redPacket.from'],
  ['what is named costs less than the minimum', packet(2, 8, from(15, { restaurantId: 9 })), 'redPacket.from'],
  [
    'discounts have brought it below the minimum',
    packet(2, 8, from(18, { restaurantId: 7 })),
    'redPacket.from',
    { dishes: 15 },
  ],
  ['its restaurant isn’t there', packet(2, 8, { useConditions: { restaurantId: 8 } }), undefined],
  ['one of the restaurants isn’t named', packet(2, 8, { useConditions: { restaurantIds: [7] } }), undefined],
  [
    'its dish is there, but from another restaurant too',
    packet(2, 8, { useConditions: { restaurantIds: [7], dishIds: ['70'] } }),
    undefined,
  ],
  ['nobody delivers', packet(1, 3), 'redPacket.notNow', pickup],
  [
    'nobody delivers, and it is for orders nearby',
    packet(12, 3),
    'redPacket.notNow',
    { traits: ['near'], nearFee: 3, ...pickup },
  ],
  ['nobody delivers, and it is for the next day', packet(5, 3), 'redPacket.notNow', { traits: ['nextDay'], ...pickup }],
  ['nothing recommended is there', packet(3, 3), 'redPacket.notNow'],
  [
    'too little of what is recommended is there',
    packet(3, 3, { useRestrictions: 10 }),
    'redPacket.notNow',
    recommended,
  ],
  ['nobody knows its kind', packet(6, 3), 'redPacket.notNow'],
  ['it is for the mall', packet(4, 3), 'redPacket.mallOnly'],
  ['it is for the next day', packet(5, 3), 'redPacket.nextDayOnly'],
  ['it is for orders ahead of time', packet(11, 3), 'redPacket.preOrderOnly'],
  ['such orders take none for nearby', packet(12, 3), 'redPacket.notHere'],
  ['such orders take none of the monthly card', packet(13, 3), 'redPacket.notHere'],
  ['it is too early', packet(2, 3, atNight), 'redPacket.notAtThisHour'],
  [
    'the restaurant delivers itself, and the operator gave it',
    packet(2, 3, { promoter: 1000 }),
    'redPacket.notSelfDelivered',
    { isSelfDelivered: true },
  ],
  [
    'the restaurant delivers itself, and it is for a level',
    packet(2, 3, { obtainWay: 'memberVoucherForLevel2' }),
    'redPacket.notSelfDelivered',
    { isSelfDelivered: true },
  ],
  ['delivery has the one fee for the island', packet(1, 3), 'redPacket.notIslandwide', { isIslandwide: true }],
])('a red packet can’t be used where %s', (_, tried, why, more) => {
  const { off, refusal } = judge(tried, { ...order, ...more })
  expect(off).toBe(0)
  // The key comes first in the wording; the values to fill in, such as the minimum, may follow and
  // aren't compared.
  expect(refusal?.why[0]).toBe(why)
})

test('an order uses one red packet: the first that fits, or the first chosen one that fits', () => {
  // The first three drop out: 28 is below the minimum of 50, status "E" isn't in force, and
  // neither is an empty name. The others take off 2, 4 and 3.
  const packets = [
    packet(2, 9, { userVoucherId: 1, ...from(50) }),
    packet(2, 8, { userVoucherId: 2, status: 'E' }),
    packet(2, 7, { userVoucherId: 3, name: '' }),
    packet(1, 2, { userVoucherId: 4 }),
    packet(2, 4, { userVoucherId: 5 }),
    packet(2, 3, { userVoucherId: 6 }),
  ]
  const used = (choice: number[]) => choosePacket(packets, order, choice).used
  expect(used([])).toMatchObject({ userVoucherId: 4, useAmount: 2 })
  // The order of the list decides, not that of the choice: 5 stands before 6 in `packets`.
  expect(used([6, 5])).toMatchObject({ userVoucherId: 5, useAmount: 4 })
  // A chosen red packet that doesn't fit isn't replaced by one that does.
  expect(used([1])).toBeUndefined()
  expect(used([NO_PACKET])).toBeUndefined()
  // The count ignores the choice, so it stays 3 even when the user wants none.
  expect(choosePacket(packets, order, [NO_PACKET]).usable).toBe(3)
})
