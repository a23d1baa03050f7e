/*
 * Checks the end of a month by the local day: 17:00Z on 31 December is already 1 January in
 * Singapore.
 */
import { expect, test } from 'vitest'
import { monthAfter } from './monthAfter'

test.each([
  ['2025-03-05T04:30Z', '2025-04-05'],
  ['2025-01-31T04:30Z', '2025-02-28'],
  ['2025-12-31T17:00Z', '2026-02-01'],
])('a month from %s in Singapore ends on %s', (now, end) => {
  expect(monthAfter(new Date(now), 'SG')).toBe(end)
})
