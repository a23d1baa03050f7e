import { Hono } from 'hono'
import { forUsersOf } from '../../server/answer.ts'
import type { World } from '../../world/world.ts'
import { heldServices } from './heldServices.ts'
import { orderServices } from './orderServices.ts'
import { saleServices } from './saleServices.ts'

/** Vouchers for eating at restaurants. */
export function voucherServices(world: World) {
  const held = heldServices(world)
  const ordered = orderServices(world)
  return (
    new Hono()
      .route('/', saleServices(world))
      .route('/divudodu/wxapi/order/restaurant/vip/', ordered.orders)
      .route('/divudodu/wxapi/order/restaurant/vip/', held.held)
      // Takes single codes, or so many of a kind.
      .post(
        '/divudodu/wxapi/order/vouchers/refund',
        forUsersOf(world)(async (c, { info }) => {
          const isOfKind = 'refundVouchers' in (await c.req.json<object>())
          return (isOfKind ? held : ordered).refund(c, info.userId)
        }),
      )
  )
}
