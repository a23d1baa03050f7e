import { usePlace } from '@/app/place'
import { mapReply, type Reply } from '@/app/services/http'
import { loadUserInfo, useSession } from '@/app/session'
import { locale } from '@/locale'
import { endOf, type GroupEnd } from '../groupEnd'
import { useRunningGroup } from '../runningGroup'
import { createGroup, getGroup, joinGroup, type GroupOrderInfo } from '../services'
import { useGroup } from '../useGroup'

/** How the user appears to the others. */
async function ownProfile() {
  const session = useSession()
  // It isn't loaded yet right after a sign-in.
  if (session.userInfo.avatarUrl === undefined) await loadUserInfo()
  const { nickName = '', avatarUrl: userHeadImg } = session.userInfo
  return { userId: session.userId, nickName, userHeadImg, locale: locale.value }
}

/** Brings the user into the group of this answer. Answers why they can't be in it, if so. */
async function enter(reply: Reply<GroupOrderInfo | undefined>): Promise<GroupEnd | 'unreachable' | undefined> {
  if (!reply.ok && reply.reason !== 'refused') return 'unreachable'
  const end = endOf(reply, { userId: useSession().userId, isJoining: true })
  if (end || !reply.ok || !reply.data) return end
  const place = usePlace()
  const { countryCode = place.countryCode } = reply.data
  if (countryCode !== place.countryCode) place.set({ countryCode })
  await useGroup().enter(reply.data)
}

/** Starts a group order, for one restaurant or for those of an area. */
export async function startGroup(where: { restaurantId?: number; combineOrderAreaId?: number }) {
  const user = await ownProfile()
  const reply = await createGroup({ ...user, inviteUserId: user.userId, ...where })
  const isOpen = { status: 'A', inviteUserId: user.userId } as const
  return enter(mapReply(reply, (group) => (group?.orderTransactionId ? { ...group, ...isOpen } : undefined)))
}

export async function joinByInvitation(invitation: { inviteUserId?: number; orderTransactionId?: number | string }) {
  const user = await ownProfile()
  const reply = await joinGroup({ ...user, ...invitation })
  if (!reply.ok || reply.data?.status === 'A') return enter(reply)
  // Only members see what a closed group has ordered.
  const known = await getGroup({ userId: user.userId, ...invitation })
  const end = await enter(known.ok ? known : reply)
  const isRunning = useRunningGroup().orderTransactionId === Number(invitation.orderTransactionId)
  // The entry page tells the user that it is over. They would read it twice if the device still remembered the group.
  if (end && end !== 'unreachable' && isRunning && useSession().userId === user.userId) useGroup().forget()
  return end
}
