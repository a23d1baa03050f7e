import { Hono } from 'hono'
import type { getOwnGroup } from '@/app/orders/ownGroup'
import type { getOrderingWays } from '@/home/floating/services'
import { submitting } from '../checkout/order/services.ts'
import { answer, forUsersOf } from '../server/answer.ts'
import { markersOf } from '../server/request.ts'
import type { World } from '../world/world.ts'
import { type GroupOrder, placeGroupOrder } from './order.ts'

/** Which kinds of group orders a city has, the user's own group, and the orders of groups. */
export const services = (world: World) =>
  new Hono()
    .get('/divudodu/getGroupOrCombineConfig', (c) => {
      const { city } = markersOf(c)
      const group = city !== '' && (world.countries.activeGroupWidget ?? '').includes(city)
      const combine = world.catalogue.all.some(({ areaId, record }) => areaId && record.city === city)
      return answer<typeof getOrderingWays>(c, { group, combine }, { success: 'success' })
    })
    .get(
      '/divudodu/wxapi/order/user/is/in/group/order',
      forUsersOf(world)((c, { info }) => {
        const order = world.groupOrders.find(({ userIds }) => userIds.includes(info.userId))
        return answer<typeof getOwnGroup>(
          c,
          order ? { inviteUserId: order.userIds[0], orderTransactionId: order.orderTransactionId } : {},
        )
      }),
    )
    .post(
      '/divudodu/wxapi/order/submit/group',
      submitting(world, (user, body: GroupOrder) => placeGroupOrder(world, user, body)),
    )
