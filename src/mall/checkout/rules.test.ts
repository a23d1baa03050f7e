import { expect, test } from 'vitest'
import { feeAfterCuts } from './feeAfterCuts'
import { mallTimes } from './mallTimes'
import type { MallTimeReply } from './services'
import { wayOfGoods } from './wayOfGoods'

const goods = (deliveryType: string, deliveryArea = 'SG', area?: string) => ({ deliveryType, deliveryArea, area })

test.each([
  ['delivery', []],
  ['delivery', [goods('')]],
  ['delivery', [goods('takeout_food'), goods('send_msg')]],
  ['ticket', [goods(''), goods('send_msg'), goods('DELIVERY_TO_HOME')]],
  ['collect', [goods('no_need_delivery')]],
  ['toChina', [goods('DELIVERY_TO_HOME', 'CN')]],
  ['toChina', [goods('DELIVERY_TO_HOME', 'SG', 'CN')]],
  ['delivery', [goods('DELIVERY_TO_HOME', 'CN', 'SG')]],
])('%s of %j', (way, lines) => {
  expect(wayOfGoods(lines)).toBe(way)
})

test.each([
  ['the fee that is left', { deliveryFee: 4.4 }, 4.9, 4.4],
  ['what is off', { cutAmount: 0.5 }, 4.9, 4.4],
  ['what is off, and the new quote takes it off, too', { cutAmount: 0.5 }, 4.4, 4.4],
  ['more than the fee', { cutAmount: 6 }, 4.9, 0],
])('friends have cut a fee of 4.90: the services answer %s', (_, cut, renewed, fee) => {
  expect(feeAfterCuts(cut, 4.9, renewed)).toBe(fee)
})

const day = (value: string) => ({ value, name: value })
const times: MallTimeReply = {
  transactionId: 't',
  deliveryDateRange: [day('2025-03-06')],
  deliveryDateRange4CN: [day('2025-03-11')],
}
const hours = { ...times, deliveryTimeInfo: { hourList: ['9'], hourToTimeList: {} } }
const today = { ...hours, deliveryDateRange: [day('2025-03-05')] }

test.each([
  ['a list of times of tomorrow', times, { way: 'delivery' }, '2025-03-06', false],
  ['hours of tomorrow', hours, { way: 'delivery' }, '2025-03-06', true],
  ['hours of a day that the user chose', hours, { way: 'delivery', date: '2025-03-06' }, '2025-03-06', false],
  ['hours of today', today, { way: 'delivery' }, '2025-03-05', false],
  ['hours to collect goods', hours, { way: 'collect' }, '2025-03-06', false],
  ['the days for China', hours, { way: 'toChina' }, '2025-03-11', false],
  ['a time for tickets in any case', { ...times, notAutoSelectTime: true }, { way: 'ticket' }, '2025-03-06', false],
] as const)('offers %s', (_, reply, asked, firstDay, mustChoose) => {
  const offered = mallTimes(reply, { countryCode: 'SG', ...asked }, new Date('2025-03-05T12:30+08:00'))
  expect([offered.deliveryDateRange![0]!.value, offered.notAutoSelectTime ?? false]).toEqual([firstDay, mustChoose])
})
