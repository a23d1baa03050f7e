import type { OrderQuestion, OrderState } from '@/app/orders'
import { asker } from '@/app/services/asker'
import { mapReply, type Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { refused } from '@/components/list/useAsking'
import { usePage } from '@/kit/pages'
import { useLiveOrder } from './useLiveOrder'

/** Links of all ages name the order, each in its way. */
interface LinkQuery {
  orderTransactionId?: string
  orderId?: string
  share?: string
  /** Who shared it. */
  shareId?: string
}

/** The order that the page's address names, with all that is known of it. */
export function useLinkedOrder<Order extends OrderState>(ask: (question: OrderQuestion) => Promise<Reply<Order>>) {
  const { orderTransactionId, orderId, share, shareId } = usePage<LinkQuery>().query
  const id = orderTransactionId || orderId || share
  const session = useSession()

  return useLiveOrder(async () => {
    // What nobody has shared is the reader's own: he has to sign in first.
    if (!id || (!shareId && session.isVisitor)) return refused
    const reply = await ask({ orderTransactionId: id, ...asker() })
    // Where the services don't say whose order it is, it belongs to who shared it.
    const owner = { userId: Number(shareId) || session.userId }
    return mapReply(reply, (order) => order && { ...owner, ...order })
  })
}
