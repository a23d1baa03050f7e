import { getOwnGroup } from '@/app/orders/ownGroup'
import { rememberUser, useSession } from '@/app/session'
import type { Outcome } from '@/components/list/outcome'
import { endOf, type GroupEnd } from './groupEnd'
import { ownProfile } from './ownProfile'
import type { GroupOrderInfo } from './records'
import { useRunningGroup } from './runningGroup'
import { getGroup, joinGroup } from './services'

/** The number of a group, who leads it, and who has invited the user. */
export type GroupTies = Pick<ReturnType<typeof useRunningGroup>, 'orderTransactionId' | 'inviter' | 'leader'>

/** The user's group, or why it has ended. Nothing if there is none. */
interface Found {
  ties?: GroupTies
  group?: GroupOrderInfo
  end?: GroupEnd
}

/** What this device knows of the group, or else the services. */
async function findTies(): Promise<Outcome<GroupTies | undefined>> {
  const { inviter, leader, orderTransactionId } = useRunningGroup()
  const known = orderTransactionId ? { orderTransactionId, inviter, leader } : undefined
  if (known?.leader) return { ok: true, data: known }
  const reply = await getOwnGroup({ userId: useSession().userId })
  if (!reply.ok && !known) return reply
  const own = reply.ok ? reply.data : undefined
  const isOther = known && known.orderTransactionId !== own?.orderTransactionId
  if (!own || isOther) return { ok: true, data: known }
  const { inviteUserId } = own
  const ties = { orderTransactionId: own.orderTransactionId, inviter: inviter || inviteUserId, leader: inviteUserId }
  return { ok: true, data: ties }
}

/** Whether a user isn't in a group any more. That a call about it was refused doesn't say so. */
async function hasLeft(userId: number, { orderTransactionId }: GroupTies) {
  const own = await getOwnGroup({ userId })
  return own.ok && own.data?.orderTransactionId !== orderTransactionId
}

async function lookForGroup(known?: GroupOrderInfo): Promise<Outcome<Found>> {
  const { isVisitor, userId } = useSession()
  if (isVisitor) return { ok: true, data: {} }
  // A user who couldn't be signed in again may well be in a group.
  const found = userId ? await findTies() : ({ ok: false } as const)
  if (!found.ok) return found
  const ties = found.data
  if (!ties) return { ok: true, data: {} }

  const { inviter: inviteUserId, orderTransactionId } = ties
  const reply = await getGroup({ userId, inviteUserId, orderTransactionId })
  if (!reply.ok) {
    if (reply.reason !== 'refused' || !(await hasLeft(userId, ties))) return reply
    return { ok: true, data: { ties, end: { why: 'together.missing', message: reply.message } } }
  }
  if (!reply.data) return { ok: false }
  const end = endOf(reply.data, { userId, orderTransactionId, isLeader: ties.leader === userId })
  if (end) return { ok: true, data: { ties, end } }

  const isShown = known?.orderTransactionId === orderTransactionId
  if (reply.data.restaurantList || (isShown && known.restaurantList))
    return { ok: true, data: { ties, group: reply.data } }
  // Only those who join the group are told where it can order.
  const joined = await joinGroup({ ...(await ownProfile()), inviteUserId, orderTransactionId })
  if (!joined.ok) return joined
  return { ok: true, data: { ties, group: { restaurantList: [], ...joined.data, ...reply.data } } }
}

/** Asks for the group order that the user is in. `known` is what the app knows of it already. */
export async function findGroup(known?: GroupOrderInfo): Promise<Outcome<Found>> {
  const { isStillHere } = rememberUser()
  const found = await lookForGroup(known)
  return isStillHere() ? found : { ok: false }
}
