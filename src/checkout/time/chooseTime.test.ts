import { expect, test } from 'vitest'
import { chooseTime, type WantedTime } from './chooseTime'
import type { DeliveryTimeReply } from './services'

const deliveryDateRange = ['2025-03-05', '2025-03-06'].map((value) => ({ value, name: value }))
const list: DeliveryTimeReply = {
  transactionId: 't',
  deliveryDateRange,
  deliveryTimeRanges: ['12:00-12:30', '12:30-13:00', '13:00-13:30'].map((value) => ({ value, desc: value })),
}
const hours: DeliveryTimeReply = {
  transactionId: 't',
  deliveryDateRange,
  deliveryTimeInfo: { hourList: ['11', '12'], hourToTimeList: { 11: ['00', '30'] } },
}

test.each<[string, DeliveryTimeReply, WantedTime, string?, string?]>([
  ['the first of all', list, {}, '2025-03-05', '12:00-12:30'],
  ['what the user wants', list, { date: '2025-03-05', time: '13:00-13:30' }, '2025-03-05', '13:00-13:30'],
  ['the first time of another day', list, { date: '2025-03-06' }, '2025-03-06', '12:00-12:30'],
  ['the first where his day is over', list, { date: '2025-03-04', time: '13:00-13:30' }, '2025-03-05', '12:00-12:30'],
  ['the first where his time is over', list, { date: '2025-03-05', time: '9:00-9:30' }, '2025-03-05', '12:00-12:30'],
  [
    'the next one where his time is full',
    list,
    { date: '2025-03-05', time: '12:15-12:45' },
    '2025-03-05',
    '12:30-13:00',
  ],
  ['no time where none is as late', list, { date: '2025-03-05', time: '20:00-20:30' }, '2025-03-05'],
  [
    'the choice of his other phone',
    { ...list, cachedDate: '2025-03-06', cachedTime: '12:30-13:00' },
    {},
    '2025-03-06',
    '12:30-13:00',
  ],
  ['his own before that', { ...list, cachedDate: '2025-03-06' }, { date: '2025-03-05' }, '2025-03-05', '12:00-12:30'],
  ['nothing where that is gone', { ...list, cachedDate: '2025-03-01' }, {}],
  ['no time where that is gone', { ...list, cachedTime: '9:00-9:30' }, {}, '2025-03-05'],
  ['nothing where he has to choose', { ...list, notAutoSelectDate: true }, {}],
  ['no time where he has to choose', { ...list, notAutoSelectTime: true }, {}, '2025-03-05'],
  [
    'what he chose then',
    { ...list, notAutoSelectDate: true, notAutoSelectTime: true },
    { date: '2025-03-05', time: '12:30-13:00' },
    '2025-03-05',
    '12:30-13:00',
  ],
  ['the first minute of the first hour', hours, {}, '2025-03-05', '11:00'],
  ['any minute of an hour without minutes', hours, { date: '2025-03-05', time: '12:59' }, '2025-03-05', '12:59'],
  [
    'a day alone, though he has to choose his times',
    { ...hours, orderType: 'next_day_order', notAutoSelectTime: true },
    {},
    '2025-03-05',
    '11:00',
  ],
  ['hours before a list', { ...list, ...hours }, {}, '2025-03-05', '11:00'],
  ['nothing where nothing is offered', { transactionId: 't' }, {}],
])('an order is for %s', (_, reply, wanted, day, slot) => {
  const choice = chooseTime(reply, wanted)
  expect([choice.day?.value, choice.slot?.value]).toEqual([day, slot])
})
