/*
 * Seeds a user's voucher history by backdating orders and their uses against the world's clock,
 * without taking money from the wallet or putting any in.
 */
import { vouchersOnSale } from '../../world/catalogue/known.ts'
import { DAY } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'

/** Adds vouchers that a user bought in the past: usable, used, refunded and expired ones. */
export function addPastVouchers(world: World, userId: number) {
  const { vouchers } = world
  const daysAgo = (days: number) => world.clock.now() - days * DAY
  const bought = (couponId: number, count: number, days: number) => {
    const voucher = vouchers.find(couponId)
    return vouchers.addPaid({ userId, voucher, count, payType: 'PAY_NOW' }, daysAgo(days))
  }
  const { hotpot, seafood, weekday } = vouchersOnSale
  // The calls run from the oldest to the newest, since orders and uses are each put at the front
  // of their lists, which must stay newest first.
  bought(weekday, 1, 130)
  const usedUp = bought(hotpot, 2, 34)
  vouchers.recordUse(usedUp, usedUp.codes, 'USE', daysAgo(30))
  const refunded = bought(hotpot, 1, 21)
  vouchers.recordUse(refunded, refunded.codes, 'REFUND', daysAgo(20))
  const partlyUsed = bought(seafood, 3, 12)
  vouchers.recordUse(partlyUsed, partlyUsed.codes.slice(0, 1), 'USE', daysAgo(9))
}
