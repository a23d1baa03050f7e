import type { UnpaidOrder } from './services'

const ends = new Map<string, number>()

/**
 * Until when an order can be paid. The services tell that in whole minutes, rounded up: of all ends that were heard of,
 * the first one is the nearest to the truth.
 */
export function payUntil({ orderSn, payInMinutes }: UnpaidOrder) {
  const end = Math.min(Date.now() + payInMinutes * 60_000, ends.get(orderSn) ?? Infinity)
  ends.set(orderSn, end)
  return end
}
