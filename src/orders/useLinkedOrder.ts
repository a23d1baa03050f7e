import { ref } from 'vue'
import type { OrderQuestion, OrderStanding } from '@/app/orders'
import { asker } from '@/app/services/asker'
import { mapReply, type Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { usePage } from '@/kit/pages'
import { useFollowedOrder } from './useFollowed'

/** Links of all ages name the order, each in its way. */
interface LinkQuery {
  orderTransactionId?: string
  orderId?: string
  share?: string
  /** Who shared it. */
  shareId?: string
}

/** The order that the page's address names, with all that is known of it. */
export function useLinkedOrder<Order extends OrderStanding>(ask: (question: OrderQuestion) => Promise<Reply<Order>>) {
  const { orderTransactionId, orderId, share, shareId } = usePage<LinkQuery>().query
  const id = orderTransactionId || orderId || share
  /** There is no such order, or not for this user. */
  const isUnknown = ref(!id)
  const session = useSession()

  const loaded = useFollowedOrder(async () => {
    if (!id) return { ok: false }
    // What nobody has shared is the reader's own: he has to sign in first.
    if (!shareId && session.isVisitor) {
      isUnknown.value = true
      return { ok: false }
    }
    const reply = await ask({ orderTransactionId: id, ...asker() })
    isUnknown.value = !reply.ok && reply.reason === 'refused'
    // Where the services don't say whose order it is, it belongs to who shared it.
    const owner = { userId: Number(shareId) || session.userId }
    return mapReply(reply, (order) => order && { ...owner, ...order })
  })
  return { ...loaded, isUnknown }
}
