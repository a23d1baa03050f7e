/*
 * Answers a user's requests about his orders: the current ones, a page of past ones, removal from
 * the history, and an invoice by mail. Each handler gets the user's info from forUsers, works on
 * the world by his userId and wraps the result with answer. Listed orders go through ordersFor
 * first, which shapes them for the reader. The services for meals, purchases and the rest are
 * mounted at the same root.
 */
import { Hono } from 'hono'
import type { getCurrentOrders, getPastOrders } from '@/app/orders'
import type { removeFromHistory, sendInvoice } from '@/orders/services'
import { answer, forUsersOf } from '../server/answer.ts'
import { queryOf } from '../server/request.ts'
import type { World } from '../world/world.ts'
import { afterSaleServices } from './afterSale/services.ts'
import { insistEmail } from './emails.ts'
import { helpServices } from './help/services.ts'
import { mealServices } from './mealServices.ts'
import { purchaseServices } from './purchaseServices.ts'
import { ratingServices } from './rating/services.ts'
import { ordersFor } from './shown.ts'

/** Services for orders of all kinds. */
export function services(world: World) {
  const forUsers = forUsersOf(world)
  return new Hono()
    .get(
      '/divudodu/wxapi/order/incomplete',
      forUsers((c, { info }) =>
        answer<typeof getCurrentOrders>(c, world.orders.current(info.userId).map(ordersFor(c, world).entry)),
      ),
    )
    .get(
      '/divudodu/wxapi/order/last3month',
      forUsers((c, { info }) => {
        // Query values arrive as text, so the number is converted; a request without one gets page
        // 0.
        const page = world.orders.past(info.userId, Number(queryOf<typeof getPastOrders>(c).pageNum ?? 0))
        return answer<typeof getPastOrders>(c, page.map(ordersFor(c, world).past))
      }),
    )
    .get(
      '/divudodu/wxapi/order/user/unfollow',
      forUsers((c, { info }) => {
        world.orders.forget(info.userId, queryOf<typeof removeFromHistory>(c).orderTransactionId)
        return answer<typeof removeFromHistory>(c, null)
      }),
    )
    .get(
      '/divudodu/wxapi/order/sendMail',
      forUsers((c, { info }) => {
        const { billTo, emailAdd = '', orderTransactionId } = queryOf<typeof sendInvoice>(c)
        // Both checks come before the first change: if either throws, the user's stored address
        // and the outbox stay as they were.
        const { record } = world.orders.insistOwn(info.userId, orderTransactionId)
        insistEmail(emailAdd)
        info.email = emailAdd
        const orderSn = 'orderSn' in record ? record.orderSn : ''
        const subject = `Invoice of order ${orderSn} for ${billTo}`
        world.outbox.unshift({ to: emailAdd, subject, at: world.clock.now() })
        return answer<typeof sendInvoice>(c, null)
      }),
    )
    .route('/', mealServices(world))
    .route('/', purchaseServices(world))
    .route('/', afterSaleServices(world))
    .route('/', ratingServices(world))
    .route('/', helpServices)
}
