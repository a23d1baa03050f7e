import { expect, test } from 'vitest'
import { clockTime, deliveryNote } from './deliveryTime'

test.each([
  ['0:05', 'clock.night', '12:05'],
  ['05:30', 'clock.night', '5:30'],
  ['06:00', 'clock.earlyMorning', '6:00'],
  ['8:00', 'clock.morning', '8:00'],
  ['11:45', 'clock.morning', '11:45'],
  ['12:00', 'clock.noon', '12:00'],
  ['13:00', 'clock.afternoon', '1:00'],
  ['17:30', 'clock.afternoon', '5:30'],
  ['18:00', 'clock.evening', '6:00'],
  ['20:00', 'clock.lateEvening', '8:00'],
  ['23:59', 'clock.lateEvening', '11:59'],
])('%s is %s %s', (time, text, clock) => {
  expect(clockTime(time)).toEqual([text, { time: clock }])
})

const now = new Date(2024, 4, 6, 12, 20)
const [today, tomorrow, later] = ['2024-05-06', '2024-05-07', '2024-05-08']

test.each([
  ['today', 14, { value: today, isFirst: true }, ['deliveryNote.soon']],
  ['today', 15, { value: today, isFirst: true }, ['deliveryNote.inHours', { hours: 2 }]],
  ['today', 15, { value: today, isFirst: false }, ['deliveryNote.inHours', { hours: 2 }]],
  ['tomorrow, the first day,', 10, { value: tomorrow, isFirst: true }, ['deliveryNote.inHours', { hours: 21 }]],
  ['tomorrow', 10, { value: tomorrow, isFirst: false }, ['deliveryNote.atItsTime']],
  ['later', 13, { value: later, isFirst: false }, ['deliveryNote.atItsTime']],
])('an order for %s at %d', (_, hour, day, text) => {
  expect(deliveryNote(day, hour, now)).toEqual({ isReservation: text[0] !== 'deliveryNote.soon', text })
})

test("the hours until a delivery are counted on the clocks of the shop's country", () => {
  const evening = new Date('2024-05-06T15:00Z')
  const first = { value: '2024-05-07', isFirst: true }
  expect(deliveryNote(first, 10, evening, 'SG').text).toEqual(['deliveryNote.inHours', { hours: 10 }])
  expect(deliveryNote(first, 10, evening, 'VN').text).toEqual(['deliveryNote.inHours', { hours: 11 }])
})
