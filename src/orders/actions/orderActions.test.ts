import { expect, test } from 'vitest'
import type { OrderRecord } from '@/app/orders'
import { actionsOf, type OrderAction } from './orderActions'

const now = new Date('2025-03-07T12:00:00+08:00')
const order = {
  orderStatus: 2,
  payStatus: 1,
  payType: 'PAY_NOW',
  deliveryType: 'DELIVERY_TO_HOME',
  inBusiness: 'Y',
  deliveryTime: '2025-03-05 12:30-13:00',
  reachTimeStr: '2025-03-05 12:10:00',
} as OrderRecord
const pickedUp = { deliveryType: 'SELF_PICKUP', reachTimeStr: undefined } as const

test.each<[string, Partial<OrderRecord>, OrderAction[], OrderAction[], OrderAction[]]>([
  ['unpaid', { orderStatus: 0, payStatus: 0 }, [], [], ['help']],
  ['received', { canCancel: 'Y' }, [], [], ['cancel', 'help']],
  ['ready to be picked up', { ...pickedUp, orderStatus: 4 }, [], [], ['collect', 'help']],
  ['on its way', { orderStatus: 7 }, [], [], ['track', 'help']],
  ['there', { orderStatus: 9 }, ['rate', 'again'], ['invoice', 'rate', 'again'], ['invoice', 'rate']],
  [
    'there, and the restaurant is closed',
    { orderStatus: 9, inBusiness: 'N' },
    [],
    ['invoice', 'rate'],
    ['invoice', 'rate'],
  ],
  [
    'there for two days, but not since the chosen time',
    { orderStatus: 9, reachTimeStr: '2025-03-05 12:00:00' },
    ['rate', 'again'],
    ['invoice', 'again'],
    ['invoice'],
  ],
  [
    'there for two days',
    { orderStatus: 9, reachTimeStr: undefined, deliveryTime: '2025-03-05 11:00-12:00' },
    ['again'],
    ['invoice', 'again'],
    ['invoice'],
  ],
  [
    'there since midnight of the day before',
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
  ['long over', { orderStatus: 11 }, ['again'], ['invoice', 'again'], ['invoice']],
  [
    'there, without hours',
    { ...pickedUp, orderStatus: 9, deliveryTime: '2025-03-07' },
    [],
    ['invoice', 'again'],
    ['invoice'],
  ],
])('an order that is %s offers what can be done about it', (_, more, card, history, summary) => {
  const offered = { ...order, ...more }
  expect([
    actionsOf(offered, 'card', now, 'SG'),
    actionsOf(offered, 'history', now, 'SG'),
    actionsOf(offered, 'summary', now, 'SG'),
  ]).toEqual([card, history, summary])
})
