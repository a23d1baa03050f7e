import { Hono } from 'hono'
import type { submitOrder } from '@/checkout/order/services'
import { answer, forUsersOf } from '../../server/answer.ts'
import type { Sent } from '../../server/request.ts'
import type { World } from '../../world/world.ts'
import { placeOrder } from './placeOrder.ts'

export const orderServices = (world: World) =>
  new Hono().post('/order/submit', forUsersOf(world)(async (c, user) =>
    answer<typeof submitOrder>(c, placeOrder(world, user, await c.req.json<Sent<typeof submitOrder>>()))))
