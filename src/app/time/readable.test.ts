/*
 * Checks how a date is written in the reader's language, starting the app anew at a fixed moment
 * for each row.
 */
import { expect, it, vi } from 'vitest'
import { createDemo } from '#demo/createDemo'
import { startApp } from '../../../tests/startApp'

it.each([
  ['en', '2027-01-05 17:34:33', 'Tue, 5 Jan 17:34'],
  ['en', '2027-01-05', 'Tue, 5 Jan'],
  ['en', '2026-12-01 17:34', '1 Dec 2026 17:34'],
  ['en', '2027-03-21', '21 Mar 2027'],
  ['zh-CN', '2027-03-21 09:05:00', '2027年3月21日 09:05'],
  ['en', 'Any time', 'Any time'],
  ['en', undefined, ''],
] as const)('%s readers get the time %s as "%s"', async (locale, time, text) => {
  // From here, 5 January is 3 days off and gets a weekday; 1 December lies 32 days back, beyond
  // the 14, and gets its year.
  const now = '2027-01-02T12:20+08:00'
  vi.setSystemTime(now)
  await startApp({ locale, demo: createDemo({ now }) })
  const { readableTime } = await import('./readable')
  expect(readableTime(time)).toBe(text)
})
