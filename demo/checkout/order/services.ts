import { Hono } from 'hono'
import type { submitOrder } from '@/checkout/order/services'
import { beginPayment } from '../../pay/beginPayment.ts'
import { answer, forUsersOf } from '../../server/answer.ts'
import type { Sent } from '../../server/request.ts'
import type { World } from '../../world/world.ts'
import { placeOrder } from './placeOrder.ts'

export const orderServices = (world: World) =>
  new Hono().post(
    '/order/submit',
    forUsersOf(world)(async (c, user) => {
      const body = await c.req.json<Sent<typeof submitOrder>>()
      const { orderTransactionId, orderSn, payAmountOrig } = placeOrder(world, user, body)
      const debt = world.debts.of(user.info.userId, orderTransactionId)
      const payment = debt && (await beginPayment(c, world, debt, body))
      return answer<typeof submitOrder>(c, { ...payment, orderTransactionId, orderSn, payAmountOrig })
    }),
  )
