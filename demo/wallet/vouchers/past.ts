import { vouchersOnSale } from '../../world/catalogue/known.ts'
import { DAY } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'

/** Vouchers that a user bought before the world began: some to use, some used up, some given back, one forgotten. */
export function livePastVouchers(world: World, userId: number) {
  const { vouchers } = world
  const before = (days: number) => world.clock.now() - days * DAY
  const bought = (couponId: number, count: number, daysAgo: number) => {
    const voucher = vouchers.find(couponId)
    return vouchers.hadBought({ userId, voucher, count, payType: 'PAY_NOW' }, before(daysAgo))
  }
  const { hotpot, seafood, weekday } = vouchersOnSale
  bought(weekday, 1, 130)
  const usedUp = bought(hotpot, 2, 34)
  vouchers.partWith(usedUp, usedUp.codes, 'USE', before(30))
  const givenBack = bought(hotpot, 1, 21)
  vouchers.partWith(givenBack, givenBack.codes, 'REFUND', before(20))
  const begun = bought(seafood, 3, 12)
  vouchers.partWith(begun, begun.codes.slice(0, 1), 'USE', before(9))
}
