import { getOwnGroup } from '@/app/orders/ownGroup'
import { isUnanswered } from '@/app/services/http'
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
  if (isUnanswered(reply) && !known) return reply
  // Some services refuse to answer users who are in no group.
  const own = reply.ok ? reply.data : undefined
  const isOther = known && known.orderTransactionId !== own?.orderTransactionId
  if (!own || isOther) return { ok: true, data: known }
  const { inviteUserId } = own
  const ties = { orderTransactionId: own.orderTransactionId, inviter: inviter || inviteUserId, leader: inviteUserId }
  return { ok: true, data: ties }
}

/** Why the services refuse to tell a user about a group. Nothing if the user is still in it, or if nobody knows. */
async function whyRefused(userId: number, { orderTransactionId }: GroupTies, message: string) {
  const own = await getOwnGroup({ userId })
  if (isUnanswered(own) || (own.ok && own.data?.orderTransactionId === orderTransactionId)) return
  return { why: 'together.missing', message, isUnsure: !own.ok } satisfies GroupEnd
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
    const end = reply.reason === 'refused' ? await whyRefused(userId, ties, reply.message) : undefined
    return end ? { ok: true, data: { ties, end } } : reply
  }
  if (!reply.data) return { ok: false }
  const end = endOf(reply.data, { userId, orderTransactionId, isLeader: ties.leader === userId })
  if (end) return { ok: true, data: { ties, end } }

  const isShown = known?.orderTransactionId === orderTransactionId
  if (reply.data.restaurantList || (isShown && known.restaurantList))
    return { ok: true, data: { ties, group: reply.data } }
  // Only those who join the group are told where it can order. Until they know it, they can order what is chosen.
  const joined = await joinGroup({ ...(await ownProfile()), inviteUserId, orderTransactionId })
  const terms = joined.ok && { restaurantList: [], ...joined.data }
  return { ok: true, data: { ties, group: { ...terms, ...reply.data } } }
}

/** Asks for the group order that the user is in. `known` is what the app knows of it already. */
export async function findGroup(known?: GroupOrderInfo): Promise<Outcome<Found>> {
  const { isStillHere } = rememberUser()
  const found = await lookForGroup(known)
  return isStillHere() ? found : { ok: false }
}
