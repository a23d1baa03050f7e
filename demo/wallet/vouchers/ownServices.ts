/*
 * Lets a user spend or refund a number of vouchers of one kind without naming orders or codes.
 * Both actions go through takeFromOrders, which checks the number against what is usable and then
 * draws codes from the orders that expire soonest. They differ just in the method of
 * world.vouchers that is called for each order.
 */
import { type Context, Hono } from 'hono'
import type { getVoucherHistory, OwnVouchers, refundOwnVouchers, spendOwnVouchers } from '@/wallet/vouchers/services'
import { answer, forUsersOf } from '../../server/answer.ts'
import { insist } from '../../server/refusal.ts'
import type { Sent } from '../../server/request.ts'
import type { World } from '../../world/world.ts'
import type { BoughtVouchers } from './vouchers.ts'

const tooFew = { en: "You don't have that many", zh: '可用张数不足' }

/** The vouchers that a user can still use, by kind, from all their orders. */
export function ownServices(world: World) {
  const forUsers = forUsersOf(world)

  /** Those that expire first come first. */
  const usableOrdersOf = (userId: number) =>
    world.vouchers
      .everyOf(userId)
      .filter((order) => world.vouchers.usableCodesOf(order).length)
      .sort((one, other) => one.deadline.localeCompare(other.deadline))
  const ofKind = (orders: BoughtVouchers[], couponId: number) =>
    orders.filter(({ voucher }) => voucher.couponId === couponId)

  /** Uses or refunds some vouchers of a kind. */
  function takeFromOrders(userId: number, { couponId }: OwnVouchers, count: number, act: 'use' | 'refund') {
    const orders = ofKind(usableOrdersOf(userId), couponId)
    // Checked across all orders before any of them is touched, so asking for too many changes
    // nothing.
    insist(count >= 1 && count <= orders.flatMap(world.vouchers.usableCodesOf).length, tooFew)
    let left = count
    for (const order of orders) {
      // With 2 and 3 usable codes in two orders and a count of 4, the first gives 2 and the second
      // gives 2 of its 3. Once nothing is left to take, slice gives an empty list, for which no
      // use is recorded.
      const codes = world.vouchers.usableCodesOf(order).slice(0, left)
      world.vouchers[act](order, codes)
      left -= codes.length
    }
  }

  async function refund(c: Context, userId: number) {
    const { refundVouchers, vouchersCount } = await c.req.json<Sent<typeof refundOwnVouchers>>()
    takeFromOrders(userId, refundVouchers, vouchersCount, 'refund')
    return answer<typeof refundOwnVouchers>(c, null)
  }

  const own = new Hono()
    .post(
      '/useVouchers',
      forUsers(async (c, { info }) => {
        const { useCount, useVouchers } = await c.req.json<Sent<typeof spendOwnVouchers>>()
        takeFromOrders(info.userId, useVouchers, useCount, 'use')
        return answer<typeof spendOwnVouchers>(c, null)
      }),
    )
    .get(
      '/useVouchersHistory',
      forUsers((c, { info }) => answer<typeof getVoucherHistory>(c, world.vouchers.usesOf(info.userId))),
    )

  return { own, refund }
}
