/*
 * Answers the phones' requests about group orders. A handler reads the query or body, lets
 * world.groups find or change the group on behalf of the user who asks, and replies with what
 * termsFor or progressFor make of it, or with null where there is nothing to tell. Who may do what
 * is decided in world.groups and placeGroupOrder, not in the handlers. Further routes tell which
 * ways of ordering a city has and which group a user is in, and take the leader's order.
 */
import { Hono } from 'hono'
import type { getOwnGroup } from '@/app/orders/ownGroup'
import type {
  cancelGroup,
  createGroup,
  getGroup,
  joinGroup,
  leaveGroup,
  reviseChoice,
  submitChoice,
} from '@/group/services'
import type { getOrderingWays } from '@/home/floating/services'
import { submitting } from '../checkout/order/services.ts'
import { answer, forUsersOf } from '../server/answer.ts'
import { markersOf, queryOf, type Sent } from '../server/request.ts'
import type { World } from '../world/world.ts'
import { readChoice } from './choice.ts'
import { type GroupOrder, placeGroupOrder } from './order.ts'
import { restaurantsFor } from './restaurants.ts'
import { idAsText, progressFor, termsFor } from './shown.ts'

/** Group orders, and which kinds of shared orders a city has. */
export function services(world: World) {
  const forUsers = forUsersOf(world)

  const groups = new Hono()
    .get(
      '/generate/info',
      forUsers((c, { info }) => {
        const { combineOrderAreaId: areaId, restaurantId } = queryOf<typeof createGroup>(c)
        // restaurantsFor runs first, so when nobody delivers, no group is started.
        const group = world.groups.start(info.userId, restaurantsFor(world, markersOf(c), { areaId, restaurantId }))
        return answer<typeof createGroup>(c, termsFor(c, world, group))
      }),
    )
    .get(
      '/join/user',
      forUsers((c, { info }) => {
        const group = world.groups.join(info.userId, queryOf<typeof joinGroup>(c).orderTransactionId)
        const { restaurants, status } = group
        // There is a first restaurant, since restaurantsFor refuses an empty list before a group
        // starts.
        const { countryCode } = restaurants[0]!.record
        return answer<typeof joinGroup>(
          c,
          status === 'A' ? { status, countryCode, ...termsFor(c, world, group) } : { status },
        )
      }),
    )
    .get(
      '/shopcart/info',
      forUsers((c, { info }) => {
        // findFor also finds closed groups, so members can still read how theirs ended, whereas
        // the choice below needs findOpen.
        const { group } = world.groups.findFor(info.userId, queryOf<typeof getGroup>(c).orderTransactionId)
        return answer<typeof getGroup>(c, progressFor(c, world, group))
      }),
    )
    .post(
      '/shopcart/add',
      forUsers(async (c, user) => {
        const sent = await c.req.json<Sent<typeof submitChoice>>()
        const { group } = world.groups.findOpen(user.info.userId, sent.orderTransactionId)
        // readChoice runs before choose, so a refused choice leaves the member as they were.
        world.groups.choose(user.info.userId, group, readChoice(world, user, group, sent))
        return answer<typeof submitChoice>(c, null)
      }),
    )
    .get(
      '/rechoose/user',
      forUsers((c, { info }) => {
        world.groups.chooseAgain(info.userId, queryOf<typeof reviseChoice>(c).orderTransactionId)
        return answer<typeof reviseChoice>(c, null)
      }),
    )
    .get(
      '/cancel/inviteuser',
      forUsers((c, { info }) => {
        // Finds the group only for its leader. Anybody else is refused here, before close could
        // run.
        const group = world.groups.findLed(info.userId, queryOf<typeof cancelGroup>(c).orderTransactionId)
        world.groups.close(group, 'I')
        return answer<typeof cancelGroup>(c, null)
      }),
    )
    .get(
      '/quit/user',
      forUsers((c, { info }) => {
        world.groups.leave(info.userId, queryOf<typeof leaveGroup>(c).orderTransactionId)
        return answer<typeof leaveGroup>(c, null)
      }),
    )

  return new Hono()
    .route('/divudodu/wxapi/order/group', groups)
    .get('/divudodu/getGroupOrCombineConfig', (c) => {
      const { city } = markersOf(c)
      // Every text includes the empty one, so without the first check a phone with an empty city
      // would be offered groups.
      const group = city !== '' && (world.countries.activeGroupWidget ?? '').includes(city)
      const combine = world.catalogue.all.some(({ areaId, record }) => areaId && record.city === city)
      return answer<typeof getOrderingWays>(c, { group, combine }, { success: 'success' })
    })
    .get(
      '/divudodu/wxapi/order/user/is/in/group/order',
      forUsers((c, { info }) => {
        // Having no group is a normal answer here, so it gives null and no refusal.
        const group = world.groups.lastOf(info.userId)
        return answer<typeof getOwnGroup>(
          c,
          group
            ? { inviteUserId: idAsText(group.leader), orderTransactionId: idAsText(group.orderTransactionId) }
            : null,
        )
      }),
    )
    .post(
      '/divudodu/wxapi/order/submit/group',
      submitting(world, (user, body: GroupOrder) => placeGroupOrder(world, user, body)),
    )
}
