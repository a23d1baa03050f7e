import { Hono } from 'hono'
import type { getCurrentOrders } from '@/app/orders'
import { answerInLanguage, forUsersOf } from '../server/answer.ts'
import type { World } from '../world/world.ts'

export const services = (world: World) =>
  new Hono().get('/divudodu/wxapi/order/incomplete', forUsersOf(world)((c, { info }) =>
    answerInLanguage<typeof getCurrentOrders>(c, world.orders.underWay(info.userId).map(({ record }) => record))))
