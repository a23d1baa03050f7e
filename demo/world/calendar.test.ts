// @vitest-environment node
import { expect, test, vi } from 'vitest'
import { dayAhead, writtenTime } from './calendar.ts'

test('Times in Singapore are right on a machine whose summer time begins that night', () => {
  // In this zone the moment falls on the evening of 8 March, so local getters would give the wrong
  // day.
  vi.stubEnv('TZ', 'America/Los_Angeles')
  const noon = Date.parse('2025-03-09T12:30+08:00')
  expect(writtenTime('SG', noon)).toBe('2025-03-09 12:30:00')
  // 12 * 60 + 30 = 750.
  expect(dayAhead('SG', noon, 0)).toMatchObject({ value: '2025-03-09', weekday: 7, passed: 750 })
})
