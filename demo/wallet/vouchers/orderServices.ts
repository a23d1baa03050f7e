/*
 * Answers requests about voucher orders that exist already: it lists, counts, shows, cancels and
 * refunds them. Handlers get their user from forUsers and look orders up in world.vouchers by that
 * user's id, so nobody reaches an order of someone else. inList shapes an order for the list, and
 * the route for a single order builds on the same shape. refund is handed back beside the routes,
 * because its path is shared with the refund in ownServices.ts and services.ts chooses between the
 * two by the body.
 */
import { type Context, Hono } from 'hono'
import type { getVoucherOrder, VoucherOrder } from '@/app/orders'
import type {
  cancelVoucherOrder,
  getVoucherCodes,
  getVoucherCount,
  getVoucherOrders,
  refundVoucherCodes,
} from '@/wallet/vouchers/services'
import { answer, forUsersOf } from '../../server/answer.ts'
import type { Bilingual } from '../../server/language.ts'
import { fullAddress, queryOf, type Sent } from '../../server/request.ts'
import { toCents } from '../../world/money.ts'
import type { World } from '../../world/world.ts'
import type { BoughtVouchers } from './vouchers.ts'

/** Services for orders of vouchers and for their codes. */
export function orderServices(world: World) {
  const forUsers = forUsersOf(world)

  // Rounded to cents, since a price with decimals can pick up a tiny error when it is multiplied.
  const priceOf = ({ count, voucher }: BoughtVouchers) => toCents(voucher.saleAmount * count)
  /** What the user paid, also from the wallet, or what is left to pay. */
  const amountOf = ({ payAmount, state, walletPayAmount }: BoughtVouchers) =>
    state === 'unpaid' ? payAmount : toCents(payAmount + walletPayAmount)
  // The restaurant must exist here: a voucher is found through its restaurant in the first place.
  const restaurantOf = ({ voucher }: BoughtVouchers) => world.catalogue.byId(voucher.restaurantId)!.record

  function inList(order: BoughtVouchers): Bilingual<VoucherOrder> {
    const { count, deadline, orderSn, orderTime, orderTransactionId, voucher } = order
    return {
      orderTransactionId,
      orderSn,
      orderTime,
      couponStatus: world.vouchers.statusOf(order),
      couponId: voucher.couponId,
      couponName: voucher.vouchersName,
      couponCount: count,
      restaurantId: voucher.restaurantId,
      restaurantName: restaurantOf(order).restaurantName,
      restaurantBrand: voucher.restaurantBrand,
      currencySign: voucher.currencySign,
      payAmount: amountOf(order),
      deadlineDate: deadline,
    }
  }

  /** Refunds each code by itself, and answers which of them worked. */
  async function refund(c: Context, userId: number) {
    const { vouchersCodeIdList } = await c.req.json<Sent<typeof refundVoucherCodes>>()
    // Both are closures that don't use "this", so they still work when taken off the object.
    const { everyOf, usableCodesOf } = world.vouchers
    return answer<typeof refundVoucherCodes>(
      c,
      vouchersCodeIdList.map((vouchersCodeId) => {
        // The detail route sends the ids of codes as numbers while orders keep them as strings, so
        // the two are compared as strings.
        const codeIn = (order: BoughtVouchers) =>
          usableCodesOf(order).filter((code) => code.vouchersCodeId === String(vouchersCodeId))
        const order = everyOf(userId).find((one) => codeIn(one).length)
        // Codes are refunded one after another, so an id that is sent twice gives 'true' and then
        // 'false', as it is no longer usable the second time. A used or expired code, or one of
        // another user, finds no order and moves no money.
        if (order) world.vouchers.refund(order, codeIn(order))
        return { success: order ? 'true' : 'false' }
      }),
    )
  }

  const orders = new Hono()
    .get(
      '/getRestCouponOrderList',
      forUsers((c, { info }) => {
        const { couponStatus } = queryOf<typeof getVoucherOrders>(c)
        const orders = world.vouchers.everyOf(info.userId).map(inList)
        // Without a couponStatus in the query the whole list is sent, the newest order first.
        return answer<typeof getVoucherOrders>(
          c,
          orders.filter((order) => !couponStatus || order.couponStatus === couponStatus),
        )
      }),
    )
    .get(
      '/getRestCouponOrderCount',
      forUsers((c, { info }) => {
        const codes = world.vouchers.everyOf(info.userId).flatMap(world.vouchers.usableCodesOf)
        return answer<typeof getVoucherCount>(c, codes.length)
      }),
    )
    .get(
      '/getRestCouponOrderSum',
      forUsers((c, { info }) => {
        const order = world.vouchers.insistOwn(info.userId, queryOf<typeof getVoucherOrder>(c).orderTransactionId)
        // The summary is spread first, so that the payAmount below replaces the one from inList.
        // For a paid order of 85 with 40 from the wallet, the list says 85, but this answer says
        // 45 next to a walletPayAmount of 40.
        const { deadlineDate, restaurantBrand, ...summary } = inList(order)
        return answer<typeof getVoucherOrder>(c, {
          ...summary,
          totalPayAmount: priceOf(order),
          payAmount: order.payAmount,
          walletPayAmount: order.walletPayAmount,
          payMethodName: world.vouchers.payMethodOf(order),
          userSurveyUrl: fullAddress(c, '/policy/survey.html'),
        })
      }),
    )
    .get(
      '/cancelRestCouponOrder',
      forUsers((c, { info }) => {
        const order = world.vouchers.insistOwn(info.userId, queryOf<typeof cancelVoucherOrder>(c).orderTransactionId)
        // Read before cancelling, because cancel changes the state. An order that is paid or
        // cancelled already gives 'fail', and cancel leaves it as it is.
        const result = order.state === 'unpaid' ? 'success' : 'fail'
        world.vouchers.cancel(order)
        return answer<typeof cancelVoucherOrder>(c, { result })
      }),
    )
    .get(
      '/getRestCouponOrderDetail',
      forUsers((c, { info }) => {
        const order = world.vouchers.insistOwn(info.userId, queryOf<typeof getVoucherCodes>(c).orderTransactionId)
        const { codes, count, deadline, orderSn, payTime, voucher } = order
        const { contactNo, restaurantName } = restaurantOf(order)
        return answer<typeof getVoucherCodes>(c, {
          orderSn,
          couponCount: count,
          restaurantId: voucher.restaurantId,
          restaurantName,
          restaurantMobile: contactNo,
          deadlineDate: deadline,
          couponDetail: voucher,
          codeList: codes.map((code) => ({ ...code, vouchersCodeId: Number(code.vouchersCodeId) })),
          mobile: info.mobile,
          payTime,
          payAmountOrig: priceOf(order),
          payAmount: amountOf(order),
        })
      }),
    )

  return { orders, refund }
}
