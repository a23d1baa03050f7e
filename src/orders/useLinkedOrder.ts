import { watch } from 'vue'
import type { OrderQuestion, OrderState } from '@/app/orders'
import { mapReply, type Reply } from '@/app/services/http'
import { localeAndPlatform } from '@/app/services/localeAndPlatform'
import { useSession } from '@/app/session'
import { usePage } from '@/kit/pages'
import { noSuchOrder } from './noSuchOrder'
import { useLiveOrder } from './useLiveOrder'

/** Older links name the order `orderId` or `share`. */
interface LinkQuery {
  orderTransactionId?: string
  orderId?: string
  share?: string
  /** The user who shared the order. */
  shareId?: string
}

/** The order that the page's address names. */
export function useLinkedOrder<Order extends OrderState>(ask: (question: OrderQuestion) => Promise<Reply<Order>>) {
  const { orderTransactionId, orderId, share, shareId } = usePage<LinkQuery>().query
  const id = orderTransactionId || orderId || share
  const session = useSession()

  const loaded = useLiveOrder(async () => {
    if (!id) return noSuchOrder()
    const reply = await ask({ orderTransactionId: id, ...localeAndPlatform() })
    // Some answers don't say who ordered: then it is the user who shared the order, or else the reader.
    const owner = { userId: Number(shareId) || session.userId || undefined }
    return mapReply(reply, (order) => ({ ...owner, ...order }))
  })
  watch(() => session.userId, loaded.load)
  return loaded
}
