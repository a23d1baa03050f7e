import { handOver } from '@/app/orders/handOver'
import type { Reply } from '@/app/services/http'
import { showModal } from '@/kit/dialogs'
import { switchTab } from '@/kit/pages'
import { allTexts, t, type MessageKey } from '@/locale'
import { ordersPage } from '@/orders/routes'
import type { GroupOrderInfo } from './services'

/** Why a group order isn't open. */
export interface GroupEnd {
  why: MessageKey
  /** What the services say about it. The user reads this instead of `why`. */
  message?: string
  /** The order, if it has dishes of the user. */
  orderTransactionId?: number
}

/** Why a group order isn't open, going by an answer of the services. Nothing if it is open. */
export function endOf(
  reply: Reply<GroupOrderInfo | undefined>,
  { userId, isJoining = false }: { userId: number; isJoining?: boolean },
): GroupEnd | undefined {
  if (!reply.ok) return { why: isJoining ? 'group.errors.a' : 'together.missing', message: reply.message }
  const { status, orderTransactionId, orderUserList = [] } = reply.data ?? {}
  switch (status) {
    case 'A':
      return
    case 'I':
      return { why: 'group.errors.c' }
    case 'S':
      if (orderUserList.some((member) => Number(member.userId) === userId && member.orderDishList?.length))
        return { why: 'together.ordered', orderTransactionId }
      return { why: isJoining ? 'group.errors.b' : 'together.orderedWithout' }
    default:
      return { why: isJoining ? 'group.errors.a' : 'together.unknown' }
  }
}

/** Tells the user why a group order isn't open. Answers whether they went on to its order. */
export async function explainEnd({ why, message, orderTransactionId }: GroupEnd, userId: number) {
  await allTexts()
  const hasOrder = orderTransactionId !== undefined
  const isConfirmed = await showModal({ title: t('tips.tips'), content: message || t(why), showCancel: hasOrder })
  if (!isConfirmed || !hasOrder) return false
  handOver.put('paidOrder', { kind: 'group', orderTransactionId, userId })
  await switchTab(ordersPage)
  return true
}
