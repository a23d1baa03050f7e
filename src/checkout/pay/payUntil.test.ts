// @vitest-environment node
import { expect, it, vi } from 'vitest'
import { payUntil } from './payUntil'
import type { UnpaidOrder } from './services'

it('an order can be paid until the earliest time that the services have given', () => {
  const noon = Date.parse('2025-03-05T12:00:00Z')
  const untilAt = (now: number, payInMinutes: number) => {
    vi.spyOn(Date, 'now').mockReturnValue(now)
    return payUntil({ orderSn: '7', payInMinutes } as UnpaidOrder) - noon
  }
  expect(untilAt(noon, 15)).toBe(15 * 60_000)
  expect(untilAt(noon + 50_000, 15)).toBe(15 * 60_000)
  expect(untilAt(noon + 70_000, 13)).toBe(13 * 60_000 + 70_000)
})
