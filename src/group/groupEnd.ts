import { handOver } from '@/app/orders/handOver'
import { showModal } from '@/kit/dialogs'
import { switchTab } from '@/kit/pages'
import { allTexts, t, type MessageKey } from '@/locale'
import { ordersPage } from '@/orders/routes'
import type { GroupOrderInfo } from './records'

/** Why a group order isn't open. */
export interface GroupEnd {
  why: MessageKey
  /** What the services say about it. The user reads this instead of `why`. */
  message?: string
  /** The services refuse all questions about the group. They may be busy, and the user may still be in it. */
  isUnsure?: boolean
  /** The order, if the user leads the group or has dishes in it. */
  orderTransactionId?: number
}

/** Why a group order isn't open, going by its status. Nothing if it is open. */
export function endOf(
  { orderUserList = [], status }: GroupOrderInfo,
  {
    isJoining = false,
    isLeader = false,
    ...own
  }: { userId: number; orderTransactionId: number; isJoining?: boolean; isLeader?: boolean },
): GroupEnd | undefined {
  switch (status) {
    case 'A':
      return
    case 'I':
      return { why: 'group.errors.c' }
    case 'S':
      if (isLeader || orderUserList.some(({ orderDishList, userId }) => userId === own.userId && orderDishList?.length))
        return { why: 'together.ordered', orderTransactionId: own.orderTransactionId }
      return { why: isJoining ? 'group.errors.b' : 'together.orderedWithout' }
    default:
      return { why: isJoining ? 'group.errors.a' : 'together.unknown' }
  }
}

/** Opens the order that a group has become. */
export async function openGroupOrder(orderTransactionId: number, userId: number) {
  handOver.put('paidOrder', { kind: 'group', orderTransactionId, userId })
  await switchTab(ordersPage)
}

/** Tells the user why a group order isn't open. Answers its order if they want to see it. */
export async function explainEnd({ why, message, orderTransactionId }: GroupEnd) {
  await allTexts()
  const hasOrder = orderTransactionId !== undefined
  const isConfirmed = await showModal({ title: t('tips.tips'), content: message || t(why), showCancel: hasOrder })
  return isConfirmed ? orderTransactionId : undefined
}
