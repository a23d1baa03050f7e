import type { UnpaidOrder } from './services'

const earliestEnds = new Map<string, number>()

/**
 * The time until which an order can be paid. The services give whole minutes, rounded up, so the earliest of all their
 * answers is the most exact.
 */
export function payUntil({ orderSn, payInMinutes }: UnpaidOrder) {
  const end = Math.min(Date.now() + payInMinutes * 60_000, earliestEnds.get(orderSn) ?? Infinity)
  earliestEnds.set(orderSn, end)
  return end
}
