/*
 * Checks which actions an order offers on the card, in the history and in the summary, and which
 * of its dishes can be ordered again. Each row lays a few changes over one base order, which is
 * paid, for home delivery and from an open restaurant. The time is passed in, so the results don't
 * depend on the day of the run.
 */
import { expect, test } from 'vitest'
import type { OrderRecord } from '@/app/orders'
import { actionsOf, dishesToRepeat, type OrderAction } from './orderActions'

/**
 * Exactly 48 hours after 12:00 on 5 March, the time around which the rows are set.
 */
const now = new Date('2025-03-07T12:00:00+08:00')
/**
 * It arrived at 12:10, which is 47 hours and 50 minutes ago, so rows that keep this time are just
 * within the two days.
 */
const order = {
  orderStatus: 2,
  payStatus: 1,
  payType: 'PAY_NOW',
  deliveryType: 'DELIVERY_TO_HOME',
  inBusiness: 'Y',
  deliveryTime: '2025-03-05 12:30-13:00',
  reachTimeStr: '2025-03-05 12:10:00',
} as OrderRecord
/**
 * Both ends of the map, the user and the rider. The rows below expect no tracking without the
 * rider's latitude, or for an order from the mall.
 */
const mapped = {
  orderType: 'takeout_food',
  userLat: 1.28,
  userLng: 103.84,
  deliveryManLat: 1.3,
  deliveryManLng: 103.8,
} as const
/**
 * The explicit undefined overwrites the arrival time of the base order when spread. Only the
 * planned time is left to go by.
 */
const pickedUp = { deliveryType: 'SELF_PICKUP', reachTimeStr: undefined } as const

// The three lists are for card, history and summary, and their order counts. In the row that is
// planned until midnight, 00:00 is the one after 23:30: read as the start of 5 March, it would lie
// 60 hours back.
test.each<[string, Partial<OrderRecord>, OrderAction[], OrderAction[], OrderAction[]]>([
  ['unpaid', { orderStatus: 0, payStatus: 0 }, [], [], ['help']],
  ['received', { canCancel: 'Y' }, [], [], ['cancel', 'help']],
  ['ready to be picked up', { ...pickedUp, orderStatus: 4 }, [], [], ['collect', 'help']],
  ['on its way', { orderStatus: 7, ...mapped }, [], [], ['track', 'help']],
  [
    'on its way with a rider of the restaurant',
    { orderStatus: 7, ...mapped, deliveryManLat: undefined },
    [],
    [],
    ['help'],
  ],
  ['on its way from the mall', { orderStatus: 7, ...mapped, orderType: 'shop' }, [], [], ['help']],
  ['delivered', { orderStatus: 9 }, ['rate', 'again'], ['invoice', 'rate', 'again'], ['invoice', 'rate']],
  [
    'delivered, from a restaurant that is closed now',
    { orderStatus: 9, inBusiness: 'N' },
    [],
    ['invoice', 'rate'],
    ['invoice', 'rate'],
  ],
  [
    'delivered two days ago, but planned for later',
    { orderStatus: 9, reachTimeStr: '2025-03-05 12:00:00' },
    ['rate', 'again'],
    ['invoice', 'again'],
    ['invoice'],
  ],
  [
    'planned for two days ago',
    { orderStatus: 9, reachTimeStr: undefined, deliveryTime: '2025-03-05 11:00-12:00' },
    ['again'],
    ['invoice', 'again'],
    ['invoice'],
  ],
  [
    'planned until midnight',
    { orderStatus: 9, deliveryTime: '2025-03-05 23:30-00:00' },
    ['rate', 'again'],
    ['invoice', 'rate', 'again'],
    ['invoice', 'rate'],
  ],
  ['picked up', { ...pickedUp, orderStatus: 9 }, ['rate', 'again'], ['invoice', 'rate', 'again'], ['invoice', 'rate']],
  [
    'picked up two days ago',
    { ...pickedUp, orderStatus: 9, deliveryTime: '2025-03-05 12:00' },
    [],
    ['invoice', 'again'],
    ['invoice'],
  ],
  ['cancelled', { orderStatus: 10, payStatus: 0 }, ['again'], ['again'], ['help']],
  ['rated', { orderStatus: 11 }, ['again'], ['invoice', 'again'], ['invoice']],
  [
    'picked up, and was planned without hours',
    { ...pickedUp, orderStatus: 9, deliveryTime: '2025-03-07' },
    [],
    ['invoice', 'again'],
    ['invoice'],
  ],
])('an order that is %s offers the right actions on each surface', (_, more, card, history, summary) => {
  const changed = { ...order, ...more }
  expect([
    actionsOf(changed, 'card', now, 'SG'),
    actionsOf(changed, 'history', now, 'SG'),
    actionsOf(changed, 'summary', now, 'SG'),
  ]).toEqual([card, history, summary])
})

test.each<[string, Partial<OrderRecord>, string[]]>([
  ['from one restaurant, with a dish that another one recommended', { orderStatus: 9 }, ['flash', 'tofu', 'tea']],
  ['without what has returned to the user', { orderStatus: 10 }, ['tofu', 'tea']],
  ['from one of two', { orderStatus: 9, orderRestaurantList: [{}, {}] as never }, ['flash', 'tofu']],
])('dishes are ordered again %s', (_, more, names) => {
  // The tea is from restaurant 2. It stays while the order names a single restaurant, and drops
  // out when there are two and only 1 is asked for. The flash sale dish drops out at status 10.
  const orderDishLists = [
    { dishName: 'flash', restaurantId: 1, type: 'seckillProduct' },
    { dishName: 'tofu', restaurantId: 1 },
    { dishName: 'tea', restaurantId: 2 },
  ]
  // `more` comes last, so that a row can replace the list of one restaurant.
  const ordered = { ...order, orderRestaurantList: [{}], orderDishLists, ...more } as OrderRecord
  expect(dishesToRepeat(ordered, 1).map(({ dishName }) => dishName)).toEqual(names)
})
