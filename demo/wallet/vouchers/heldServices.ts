/*
 * Lets users see, use and refund their vouchers by kind, although the world keeps them by order.
 * Orders with usable codes are sorted by deadline and grouped by couponId, and both the list and
 * the taking of vouchers rely on that order. Refunding shares its steps with using, but is handed
 * back as a plain handler so that the caller can choose its route.
 */
import { type Context, Hono } from 'hono'
import type {
  getHeldVouchers,
  getVoucherHistory,
  HeldVouchers,
  refundHeldVouchers,
  spendHeldVouchers,
} from '@/wallet/vouchers/services'
import { answer, answerInLanguage, forUsersOf } from '../../server/answer.ts'
import { insist } from '../../server/refusal.ts'
import type { Sent } from '../../server/request.ts'
import type { World } from '../../world/world.ts'
import type { BoughtVouchers } from './vouchers.ts'

const tooFew = { en: "You don't have that many", zh: '可用张数不足' }

/** Vouchers of one kind together, from whichever orders they are. */
export function heldServices(world: World) {
  const forUsers = forUsersOf(world)

  /** Those that end first go first. */
  const heldBy = (userId: number) =>
    world.vouchers
      .everyOf(userId)
      .filter((order) => world.vouchers.usableCodesOf(order).length)
      .sort((one, other) => one.deadline.localeCompare(other.deadline))
  // Filtering keeps the order by deadline.
  const ofKind = (orders: BoughtVouchers[], couponId: number) =>
    orders.filter(({ voucher }) => voucher.couponId === couponId)

  function everyKindOf(userId: number) {
    const orders = heldBy(userId)
    // A Set keeps the order of first appearance, so the kinds are listed by their earliest
    // deadline.
    const kinds = new Set(orders.map(({ voucher }) => voucher.couponId))
    return [...kinds].map((couponId) => recordOf(ofKind(orders, couponId)))
  }

  function recordOf(orders: BoughtVouchers[]): HeldVouchers {
    // There must be at least one order. The first ends soonest, so its deadline is the one shown
    // for the whole kind.
    const { deadline, voucher } = orders[0]!
    return {
      couponId: voucher.couponId,
      vouchersName: voucher.vouchersName,
      vouchersPrice: voucher.replaceAmount,
      currencySign: voucher.currencySign,
      vouchersCount: orders.flatMap(world.vouchers.usableCodesOf).length,
      promotionDesc: world.catalogue.byId(voucher.restaurantId)!.record.restaurantName,
      expiredTime: deadline.slice(0, 10),
    }
  }

  /** Takes so many of a kind, and does something with them. */
  function take(userId: number, { couponId }: HeldVouchers, count: number, act: 'use' | 'refund') {
    // Only the couponId is taken from what the app sends; the number available is counted afresh.
    const orders = ofKind(heldBy(userId), couponId)
    // Checked before the loop, so a request for too many takes none at all.
    insist(count >= 1 && count <= orders.flatMap(world.vouchers.usableCodesOf).length, tooFew)
    // With 2 usable codes in the first order and 3 in the second, a count of 4 takes 2 and then 2.
    let left = count
    for (const order of orders) {
      // Once nothing is left the slice is empty, and later orders are passed an empty list.
      const codes = world.vouchers.usableCodesOf(order).slice(0, left)
      world.vouchers[act](order, codes)
      left -= codes.length
    }
  }

  async function refund(c: Context, userId: number) {
    // The app sends back the record it was shown, with the number wanted beside it.
    const { refundVouchers, vouchersCount } = await c.req.json<Sent<typeof refundHeldVouchers>>()
    take(userId, refundVouchers, vouchersCount, 'refund')
    return answer<typeof refundHeldVouchers>(c, null)
  }

  const held = new Hono()
    .get(
      '/getUsableVouchers',
      forUsers((c, { info }) => answerInLanguage<typeof getHeldVouchers>(c, everyKindOf(info.userId))),
    )
    .post(
      '/useVouchers',
      forUsers(async (c, { info }) => {
        // The fields have other names than in a refund, but lead to the same steps.
        const { useCount, useVouchers } = await c.req.json<Sent<typeof spendHeldVouchers>>()
        take(info.userId, useVouchers, useCount, 'use')
        return answer<typeof spendHeldVouchers>(c, null)
      }),
    )
    .get(
      '/useVouchersHistory',
      forUsers((c, { info }) => answerInLanguage<typeof getVoucherHistory>(c, world.vouchers.usesOf(info.userId))),
    )

  return { held, refund }
}
