import { restaurants } from '../../world/catalogue/known.ts'
import { DAY } from '../../world/clock.ts'
import type { World } from '../../world/world.ts'

/** Vouchers that a user bought before the world began: some to use, some used up, some given back, one forgotten. */
export function livePastVouchers(world: World, userId: number) {
  const { vouchers } = world
  const bought = (couponId: number, count: number, daysAgo: number) => {
    const voucher = vouchers.find(couponId)
    return vouchers.hadBought(
      { userId, voucher, count, payType: 'PAY_NOW', walletPayAmount: 0 }, world.clock.now() - daysAgo * DAY,
    )
  }
  const [seafood, weekday] = [0, 1].map((number) => restaurants.vouchers * 10 + number) as [number, number]
  const hotpot = restaurants.twoMandatoryDishes * 10
  bought(weekday, 1, 130)
  for (const code of bought(hotpot, 2, 34).codes) code.isUsed = 'Y'
  for (const code of bought(hotpot, 1, 21).codes) code.isRefund = 'Y'
  bought(seafood, 3, 12).codes[0]!.isUsed = 'Y'
}
