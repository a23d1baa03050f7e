/*
 * Answers a user's requests about orders that aren't meals, and about items bought in flash sales.
 * Handlers get the user from `forUsers` and find a single order with `insistOwn`, which takes the
 * user's id, the order's id and a type guard. The orders live in the shared `world`, where
 * `/cancel` changes them. The small app with `/detail` and `/cancel` is mounted with `route`, so
 * both paths get the prefix of unified orders.
 */
import { Hono } from 'hono'
import type { getPurchase } from '@/app/orders'
import type { cancelPurchase } from '@/orders/services'
import type { BoughtItem, getBoughtItem, getBoughtItems, getLatestBoughtItem } from '@/restaurant/flashSale/services'
import { answer, forUsersOf } from '../server/answer.ts'
import { queryOf } from '../server/request.ts'
import type { World } from '../world/world.ts'
import { hasFlashDish, itemOf, itemsOf, usableAt } from './flashDishes.ts'
import { cancel, reasons } from './life/cancel.ts'
import { isPurchase, type Bought, type Placed } from './orders.ts'
import { ordersFor } from './shown.ts'

/** How many items from flash sales a shop suggests to use in an order. */
const MOST_AT_ONCE = 3

/** Additions to an order are only in the list of current orders. */
const hasDetail = (order: Placed): order is Bought => isPurchase(order) && order.record.orderType !== 'addOnOrders'

/** Purchases other than meals. */
export function purchaseServices(world: World) {
  const forUsers = forUsersOf(world)

  const purchases = new Hono()
    .get(
      '/detail',
      forUsers((c, { info }) => {
        // `hasDetail` is stricter than the `isPurchase` of `/cancel`: an addition to an order can
        // be cancelled but has no details to show.
        const order = world.orders.insistOwn(info.userId, queryOf<typeof getPurchase>(c).orderTransactionId, hasDetail)
        return answer<typeof getPurchase>(c, ordersFor(c, world).purchase(order))
      }),
    )
    .get(
      '/cancel',
      forUsers((c, { info }) => {
        const { orderTransactionId } = queryOf<typeof cancelPurchase>(c)
        const order = world.orders.insistOwn(info.userId, orderTransactionId, isPurchase)
        // Only an unpaid order that is still in its first state can be cancelled. Cancelling
        // changes the status, so a second request gets 'N' and cancels nothing.
        const canCancel = order.record.payStatus === 0 && order.record.orderStatus === 0
        if (canCancel) cancel(world, order, reasons.user)
        return answer<typeof cancelPurchase>(c, { success: canCancel ? 'Y' : 'N' })
      }),
    )

  return new Hono()
    .route('/divudodu/wxapi/unified/order/', purchases)
    .get(
      '/zazoverevezur/wxapi/seckill/customer/list/seckill/selectByTransId',
      forUsers((c, { info }) => {
        const order = world.orders.insistOwn(info.userId, queryOf<typeof getBoughtItem>(c).transId, isPurchase)
        return answer<typeof getBoughtItem>(c, hasFlashDish(order) ? itemOf(world, order) : null)
      }),
    )
    .get(
      '/zazoverevezur/wxapi/seckill/customer/list/seckill/listUserSeckillProductByCondition',
      forUsers((c, { info }) => {
        // Query values are texts. Without a status all items pass, but '0' is a non-empty text and
        // so selects the items with status 0.
        const { status } = queryOf<typeof getBoughtItems>(c)
        const items = itemsOf(world, info.userId)
        return answer<typeof getBoughtItems>(
          c,
          items.filter((item) => !status || item.status === Number(status)),
        )
      }),
    )
    .get(
      '/zazoverevezur/wxapi/seckill/customer/list/seckill/getLatestSeckillProduct',
      forUsers((c, { info }) => {
        const { seckillOrderId, shopId } = queryOf<typeof getLatestBoughtItem>(c)
        const usable = usableAt(world, info.userId, Number(shopId))
        // Without a `seckillOrderId`, `Number` gives NaN, which equals no id, so the items then
        // keep their order.
        const isAskedFor = ({ id }: Pick<BoughtItem, 'id'>) => id === Number(seckillOrderId)
        // The item asked for moves to the front and the rest keep their order: usable ids 4, 7, 8,
        // 9 with 7 asked for become 7, 4, 8, 9. Then `data` is 7, `dataList` has 7, 4 and 8, and
        // `dataListSize` is 4.
        const items = [...usable.filter(isAskedFor), ...usable.filter((item) => !isAskedFor(item))]
        return answer<typeof getLatestBoughtItem>(
          c,
          items.length
            ? {
                data: items[0],
                multipleFlag: items.length > 1 ? 'Y' : 'N',
                dataList: items.slice(0, MOST_AT_ONCE),
                dataListSize: items.length,
              }
            : {},
        )
      }),
    )
}
