/*
 * Answers the app's requests about meals and goods: showing an order or a group order, cancelling,
 * and confirming a pick-up. The two that show go through find, while the two that change something
 * take the signed-in user's own order from insistOwn. Both ways lead to an order that isMeal
 * accepts, and the changes themselves are left to cancel and advance.
 */
import { type Context, Hono } from 'hono'
import type { getOrder } from '@/app/orders'
import type { cancelOrder, confirmPickup, getGroupOrder } from '@/orders/services'
import { CANCELLED } from '../../src/app/orders/records.ts'
import { answer, forUsersOf } from '../server/answer.ts'
import { insist } from '../server/refusal.ts'
import { queryOf } from '../server/request.ts'
import type { World } from '../world/world.ts'
import { cancel, reasons } from './life/cancel.ts'
import { advance } from './life/life.ts'
import { isGroup, isMeal, isUnderWay, noSuchOrder } from './orders.ts'
import { ordersFor } from './shown.ts'

const notReady = { en: "This order isn't ready to be picked up", zh: '该订单尚不可取餐' }

const outcomes = {
  cancelled: { en: 'Your order is cancelled', zh: '订单已取消' },
  again: { en: 'This order was cancelled before', zh: '该订单此前已取消' },
  tooLate: { en: "The kitchen has begun, so it's too late to cancel", zh: '商家已开始制作，无法取消' },
}

/** Orders of meals and of goods. */
export function mealServices(world: World) {
  const forUsers = forUsersOf(world)

  function find(c: Context) {
    const order = world.orders.find(queryOf<typeof getOrder>(c).orderTransactionId)
    // A missing order and one of another kind, such as a reservation, get the same refusal.
    insist(order && isMeal(order), noSuchOrder)
    return order
  }

  return new Hono()
    .basePath('/divudodu/wxapi/order')
    .get('/detail', (c) => answer<typeof getOrder>(c, ordersFor(c, world).detail(find(c))))
    .get('/group/detail', (c) => {
      const order = find(c)
      // A meal that isn't shared has no orderUserList and is refused as if it didn't exist.
      insist(isGroup(order), noSuchOrder)
      return answer<typeof getGroupOrder>(c, ordersFor(c, world).group(order))
    })
    .get(
      '/cancel',
      forUsers((c, { info }) => {
        const order = world.orders.insistOwn(info.userId, queryOf<typeof cancelOrder>(c).orderTransactionId, isMeal)
        const { canCancel, orderStatus } = order.record
        // canCancel decides first, and the status only explains a refusal. An order without
        // canCancel that isn't cancelled counts as too late, even one that has been delivered.
        const outcome = canCancel === 'Y' ? 'cancelled' : orderStatus === CANCELLED ? 'again' : 'tooLate'
        if (outcome === 'cancelled') cancel(world, order, reasons.user)
        // A cancellation that comes too late is still a normal answer, with success false and the
        // reason as its message.
        return answer<typeof cancelOrder>(c, {
          success: outcome === 'cancelled',
          message: outcomes[outcome],
        })
      }),
    )
    .get(
      '/pickup/update/to/complete',
      forUsers((c, { info }) => {
        const order = world.orders.insistOwn(info.userId, queryOf<typeof confirmPickup>(c).orderTransactionId, isMeal)
        const { deliveryType, orderStatus } = order.record
        // Status 4 alone isn't enough, since a meal for delivery has it while it is being cooked.
        const isReady = orderStatus === 4 && ['SELF_PICKUP', 'no_need_delivery'].includes(deliveryType)
        // The order must also have a stage and no endedAt, so one that has already ended can't be
        // advanced again.
        insist(isUnderWay(order) && isReady, notReady)
        advance(world, order)
        return answer<typeof confirmPickup>(c, null)
      }),
    )
}
