/*
 * Answers a submitted order: `place` runs first, and the debt found under the placed order's id,
 * if there is one, decides whether a payment is begun as well.
 */
import { Hono } from 'hono'
import type { OrderSubmitReply, submitOrder } from '@/checkout/order/services'
import type { User } from '../../account/users.ts'
import { answer, forUsersOf } from '../../server/answer.ts'
import type { Sent } from '../../server/request.ts'
import type { World } from '../../world/world.ts'
import { beginPayment } from '../pay/beginPayment.ts'
import { placeOrder } from './placeOrder.ts'

/** Handles a submitted order: places it and answers what the payment needs. */
export const submitting = <Body extends Pick<Sent<typeof submitOrder>, 'payType' | 'userToStripeId'>>(
  world: World,
  place: (user: User, body: Body) => OrderSubmitReply,
) =>
  forUsersOf(world)(async (c, user) => {
    const body = await c.req.json<Body>()
    const placed = place(user, body)
    const debt = world.debts.of(user.info.userId, placed.orderTransactionId)
    // An order that leaves no debt begins no payment. `payment` is then falsy and spreads to
    // nothing in the answer.
    const payment = debt && (await beginPayment(c, world, debt, body))
    // Fields of the placed order win over payment fields of the same name.
    return answer<typeof submitOrder>(c, { ...payment, ...placed })
  })

export const orderServices = (world: World) =>
  new Hono().post(
    '/order/submit',
    submitting(world, (user, body: Sent<typeof submitOrder>) => placeOrder(world, user, body)),
  )
