import { expect, test } from 'vitest'
import { chooseTime, type ChosenTime } from './chooseTime'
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

test.each<[string, DeliveryTimeReply, ChosenTime, string?, string?]>([
  ['the first time', list, {}, '2025-03-05', '12:00-12:30'],
  ['the time that the user chose', list, { date: '2025-03-05', time: '13:00-13:30' }, '2025-03-05', '13:00-13:30'],
  ['the first time of another day', list, { date: '2025-03-06' }, '2025-03-06', '12:00-12:30'],
  [
    'the first time if the chosen day is over',
    list,
    { date: '2025-03-04', time: '13:00-13:30' },
    '2025-03-05',
    '12:00-12:30',
  ],
  [
    'the first time if the chosen one is over',
    list,
    { date: '2025-03-05', time: '9:00-9:30' },
    '2025-03-05',
    '12:00-12:30',
  ],
  [
    'the next time if the chosen one is full',
    list,
    { date: '2025-03-05', time: '12:15-12:45' },
    '2025-03-05',
    '12:30-13:00',
  ],
  ['no time if all are earlier than the chosen one', list, { date: '2025-03-05', time: '20:00-20:30' }, '2025-03-05'],
  [
    'the time that the user chose on another phone',
    { ...list, cachedDate: '2025-03-06', cachedTime: '12:30-13:00' },
    {},
    '2025-03-06',
    '12:30-13:00',
  ],
  [
    'the choice on this phone rather than that one',
    { ...list, cachedDate: '2025-03-06' },
    { date: '2025-03-05' },
    '2025-03-05',
    '12:00-12:30',
  ],
  ['nothing if that day is not offered any more', { ...list, cachedDate: '2025-03-01' }, {}],
  ['no time if that time is not offered any more', { ...list, cachedTime: '9:00-9:30' }, {}, '2025-03-05'],
  ['nothing if the user has to choose the day', { ...list, notAutoSelectDate: true }, {}],
  ['no time if the user has to choose it', { ...list, notAutoSelectTime: true }, {}, '2025-03-05'],
  [
    'the chosen time even then',
    { ...list, notAutoSelectDate: true, notAutoSelectTime: true },
    { date: '2025-03-05', time: '12:30-13:00' },
    '2025-03-05',
    '12:30-13:00',
  ],
  ['the first minute of the first hour', hours, {}, '2025-03-05', '11:00'],
  ['any minute of an hour without minutes', hours, { date: '2025-03-05', time: '12:59' }, '2025-03-05', '12:59'],
  [
    'a day alone if there are no times to choose',
    { ...hours, orderType: 'next_day_order', notAutoSelectTime: true },
    {},
    '2025-03-05',
    '11:00',
  ],
  ['an hour rather than one of a list', { ...list, ...hours }, {}, '2025-03-05', '11:00'],
  ['nothing if nothing is offered', { transactionId: 't' }, {}],
])('an order is for %s', (_, reply, chosen, day, slot) => {
  const choice = chooseTime(reply, chosen)
  expect([choice.day?.value, choice.slot?.value]).toEqual([day, slot])
})

test('a time without a name is called by its value', () => {
  const { slot } = chooseTime({ ...list, deliveryTimeRanges: [{ value: '12:00-15:00' }] })
  expect(slot?.desc).toBe('12:00-15:00')
})
