import { usePlace } from '@/app/place'
import type { Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { endOf, type GroupEnd } from '../groupEnd'
import { ownProfile } from '../ownProfile'
import { useRunningGroup } from '../runningGroup'
import { createGroup, getGroup, joinGroup, type Invitation } from '../services'
import { useGroup } from '../useGroup'

/** Why the user can't be in a group. */
type Obstacle = GroupEnd | 'unreachable'

/** Reads why the services let the user into no group. */
const whyNot = (reply: Reply<unknown>): Obstacle =>
  reply.ok || reply.reason === 'refused' ? { why: 'group.errors.a', message: reply.message } : 'unreachable'

/** Starts a group order, for one restaurant or for those of an area. Answers why the user can't, if so. */
export async function startGroup(where: {
  restaurantId?: number
  combineOrderAreaId?: number
}): Promise<Obstacle | undefined> {
  const user = await ownProfile()
  const { userId } = user
  const reply = await createGroup({ ...user, inviteUserId: userId, ...where })
  if (!reply.ok || !reply.data?.orderTransactionId) return whyNot(reply)
  const { orderTransactionId } = reply.data
  await useGroup().enter(reply.data, { orderTransactionId, inviter: userId, leader: userId })
}

/** Brings the user into the group of an invitation. Answers why they can't be in it, if so. */
export async function joinByInvitation(invitation: Required<Invitation>): Promise<Obstacle | undefined> {
  const user = await ownProfile()
  const { userId } = user
  const running = useRunningGroup()
  const reply = await joinGroup({ ...user, ...invitation })
  if (!reply.ok || !reply.data) return whyNot(reply)

  const { countryCode, orderTransactionId = Number(invitation.orderTransactionId), status } = reply.data
  if (status === 'A') {
    if (countryCode && countryCode !== usePlace().countryCode) usePlace().set({ countryCode })
    const leader = running.orderTransactionId === orderTransactionId ? running.leader : 0
    await useGroup().enter(reply.data, { orderTransactionId, inviter: invitation.inviteUserId, leader })
    return
  }
  // Only members see what a closed group has ordered.
  const known = await getGroup({ userId, ...invitation })
  const closed = (known.ok && known.data?.status === status && known.data) || reply.data
  const end = endOf(closed, { userId, orderTransactionId, isJoining: true })
  // The entry page tells the user that it is over. They would read it twice if the device still remembered the group.
  if (running.orderTransactionId === orderTransactionId && useSession().userId === userId) useGroup().forget()
  return end
}
