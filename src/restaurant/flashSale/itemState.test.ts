import { expect, test } from 'vitest'
import { itemState } from './itemState'

const now = new Date('2025-03-05T12:30+08:00')
const item = { status: 1, dishCount: 2, usedCount: 1, validEndTime: '2025-03-05 12:31:00' } as const

test.each([
  ['of which one is left', {}, 'usable'],
  ['that never expires', { validEndTime: undefined }, 'usable'],
  ['of which none is left', { usedCount: 2 }, 'used'],
  ['that expired after it was used', { status: 2, validEndTime: '2025-03-05 12:29:59' }, 'used'],
  ['that the services call expired', { status: 4 }, 'expired'],
  ['that has expired since they were asked', { validEndTime: '2025-03-05 12:29:59' }, 'expired'],
] as const)('an item %s is %s', (_, more, state) => {
  expect(itemState({ ...item, ...more }, now, 'SG')).toBe(state)
})
