/*
 * Moves group orders along by hand, so that one person can see what several people would cause.
 * Apart from start-group, which makes a new group, the levers under pull first find an open one
 * with groupOf and then act on it through world.groups or orderAsLeader. joinIn and finish move
 * colleagues only and leave other users to choose for themselves. What the levers have done can be
 * read from show, which lists the open groups.
 */
import { join } from 'node:path'
import type { Levers } from '../server/levers.ts'
import { places } from '../world/places.ts'
import type { World } from '../world/world.ts'
import { choiceOf, isColleague, nextColleagues } from './colleagues.ts'
import { finishedOf, type Group } from './groups.ts'
import { orderAsLeader } from './order.ts'
import { restaurantsFor } from './restaurants.ts'

interface Which {
  /** The default is the newest open group. */
  groupId?: number
}

/**
 * Searches from the end and only among groups with status A, so a closed group is out of reach
 * even by its id. The id goes through Number, so text is accepted too.
 */
function groupOf({ groups }: World, { groupId }: Which) {
  const group = groups.all.findLast(
    ({ orderTransactionId, status }) => status === 'A' && (!groupId || orderTransactionId === Number(groupId)),
  )
  if (!group) throw new Error('There is no such open group')
  return group
}

function joinIn(world: World, group: Group, count: number) {
  for (const userId of nextColleagues(world, count, group)) world.groups.join(userId, group.orderTransactionId)
}

/** Lets some of the colleagues who are still choosing finish. */
function finish(world: World, group: Group, count: number) {
  // The list is fixed before anybody chooses. A count above its length takes all of it, and users
  // who aren't colleagues are left out.
  const choosing = group.members.filter(({ isChoosing, userId }) => isChoosing && isColleague(world, userId))
  for (const { userId } of choosing.slice(0, count)) world.groups.choose(userId, group, choiceOf(world, group, userId))
}

const nameOf = ({ users }: World, userId: number) => users.byId(userId)!.info.nickName

export const levers: Levers = {
  pull: {
    /** Without a user a colleague leads the group. */
    'start-group'(world, { userId, ...where }: { userId?: number | string; areaId?: number; restaurantId?: number }) {
      const leader = userId ? world.users.byId(Number(userId)) : undefined
      // An unknown id must not fall through, or a colleague would silently lead instead.
      if (userId && !leader) throw new Error('There is no such user')
      const here = places.find(({ countryCode }) => countryCode === (leader?.info.countryCode || 'SG'))!
      // Comes before start, so a refusal leaves no half-made group behind.
      const restaurants = restaurantsFor(world, here, where)
      const group = world.groups.start(leader?.info.userId ?? nextColleagues(world, 1)[0]!, restaurants)
      // Makes four members with the leader. They have to join first, as finish picks only from
      // members.
      joinIn(world, group, 3)
      finish(world, group, 2)
    },
    'colleagues-join': (world, { count = 1, ...which }: Which & { count?: number }) =>
      joinIn(world, groupOf(world, which), count),
    'colleagues-finish': (world, { count = 1, ...which }: Which & { count?: number }) =>
      finish(world, groupOf(world, which), count),
    'colleague-chooses-again'(world, which: Which) {
      const group = groupOf(world, which)
      const member = group.members.findLast(({ isChoosing, userId }) => !isChoosing && isColleague(world, userId))
      if (!member) throw new Error('No colleague has finished')
      world.groups.chooseAgain(member.userId, group.orderTransactionId)
    },
    /** Takes the last dish from whoever finished last. */
    'sell-out-in-group'(world, which: Which) {
      const group = groupOf(world, which)
      const line = finishedOf(world, group).at(-1)?.lines[0]
      if (!line) throw new Error('Nobody has finished')
      // finishedOf no longer counts whoever wanted this dish. Writing the stock tells nobody,
      // hence the notify after it.
      line.stock.goodsStock = 0
      world.groups.notify(group)
    },
    'leader-orders': (world, which: Which) => orderAsLeader(world, groupOf(world, which)),
    'leader-cancels': (world, which: Which) => world.groups.close(groupOf(world, which), 'I'),
  },
  show: (world) => ({
    openGroups: world.groups.all
      .filter(({ status }) => status === 'A')
      .map((group) => ({
        groupId: group.orderTransactionId,
        leader: nameOf(world, group.leader),
        restaurants: group.restaurants.map(({ record }) => record.restaurantNameEn),
        members: group.members.length,
        finished: finishedOf(world, group).map(({ userId }) => nameOf(world, userId)),
        invitation: `/customer/#/child/pages/groupbuy/guide?shareId=${group.leader}&sn=${group.orderTransactionId}`,
      })),
  }),
  page: join(import.meta.dirname, 'levers.html'),
}
