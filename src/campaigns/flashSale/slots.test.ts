/*
 * Checks the rules for flash sale slots with fixed times: which slot shows first, which days are
 * asked for, and from when a slot is shown. Every moment is passed in with its time zone, so the
 * results don't depend on the clock or zone of the machine.
 */
import { expect, test } from 'vitest'
import { firstSlot, isShown, todayAndTomorrow } from './slots'

const slot = (id: number, from: string, until: string) => ({
  id,
  startTime: `2024-03-09 ${from}:00`,
  endTime: `2024-03-09 ${until}:59`,
})
/**
 * The surprise slot lies within lunch, so that two slots are on at 12:10 and the later one in the
 * list has to win.
 */
const [morning, lunch, surprise, dinner, supper] = [
  slot(1, '08:00', '10:59'),
  slot(2, '11:00', '14:59'),
  slot(3, '12:00', '12:29'),
  slot(4, '18:00', '20:59'),
  slot(5, '21:00', '22:59'),
] as const
const all = [morning, lunch, surprise, dinner, supper]

test.each([
  ['the one that is on', '11:30', all, lunch],
  ['the latest one that is on', '12:10', all, surprise],
  ['the next one', '16:00', all, dinner],
  ['the one that was shown before, when all are over', '23:10', all, lunch],
  ['the first one, when that one is gone', '23:10', [morning, dinner], morning],
  ['none, when there are none', '12:00', [], undefined],
])('the slot that shows first is %s', (_, time, slots, first) => {
  expect(firstSlot(slots, new Date(`2024-03-09T${time}+08:00`), 'SG', lunch.id)).toBe(first)
})

// 16:30 UTC is already 00:30 of the next day in Singapore, so "today" is the 9th. Months and days
// have no leading zeros.
test.each([
  ['2024-03-08T16:30Z', '2024-3-9 00:00:00', '2024-3-10 23:59:59'],
  ['2024-12-31T04:00Z', '2024-12-31 00:00:00', '2025-1-1 23:59:59'],
])('at %s the slots of %s to %s are asked for in Singapore', (now, startTime, endTime) => {
  expect(todayAndTomorrow(new Date(now), 'SG')).toEqual({ startTime, endTime })
})

// A slot appears at the very second of its `showTime`; one second later than now still hides it.
test.each([
  [undefined, true],
  ['', true],
  ['2024-03-09 12:00:00', true],
  ['2024-03-09 12:00:01', false],
])('a slot that is shown from "%s" on is shown at noon: %s', (showTime, shown) => {
  expect(isShown({ ...dinner, showTime }, new Date('2024-03-09T12:00+08:00'), 'SG')).toBe(shown)
})
