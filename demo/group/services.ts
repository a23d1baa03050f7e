import { Hono } from 'hono'
import { ok } from '../server/reply.ts'
import { forUsersOf, markersOf } from '../server/request.ts'
import type { World } from '../world/world.ts'

/** In which ways people of one city can order together, and who does. */
export const orderingTogether = (world: World) =>
  new Hono()
    .get('/getGroupOrCombineConfig', (c) => {
      const { city } = markersOf(c.req)
      const group = city !== '' && (world.countries.activeGroupWidget ?? '').includes(city)
      const combine = world.catalogue.all.some(({ areaId, record }) => areaId && record.city === city)
      return c.json({ ...ok({ group, combine }), success: 'success' })
    })
    .get('/wxapi/order/user/is/in/group/order', forUsersOf(world)((c, { info }) => {
      const order = world.groupOrders.find(({ userIds }) => userIds.includes(info.userId))
      return c.json(ok(order ? { inviteUserId: order.userIds[0], orderTransactionId: order.orderTransactionId } : {}))
    }))
