/*
 * Joins the voucher routes for buying, for orders and for own vouchers into one app.
 */
import { Hono } from 'hono'
import { forUsersOf } from '../../server/answer.ts'
import type { World } from '../../world/world.ts'
import { orderServices } from './orderServices.ts'
import { ownServices } from './ownServices.ts'
import { saleServices } from './saleServices.ts'

/** Services for vouchers that are used at restaurants. */
export function voucherServices(world: World) {
  const own = ownServices(world)
  const ordered = orderServices(world)
  return (
    new Hono()
      .route('/', saleServices(world))
      .route('/divudodu/wxapi/order/restaurant/vip/', ordered.orders)
      .route('/divudodu/wxapi/order/restaurant/vip/', own.own)
      // Refunds single codes, or several vouchers of one kind.
      .post(
        '/divudodu/wxapi/order/vouchers/refund',
        forUsersOf(world)(async (c, { info }) => {
          // Both refunds share this path, so the shape of the body decides. Hono keeps the body it
          // has read, which lets the chosen refund read it again.
          const isOfKind = 'refundVouchers' in (await c.req.json<object>())
          return (isOfKind ? own : ordered).refund(c, info.userId)
        }),
      )
  )
}
