import { ref } from 'vue'
import type { Reply } from '@/app/http'
import type { OrderStanding } from '@/app/orders'
import { useSession } from '@/app/session'
import { platform } from '@/kit/device/phone'
import { usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { useOrder } from './useOrder'

/** Links of all ages name the order, each in its way. */
interface LinkQuery {
  orderTransactionId?: string
  orderId?: string
  share?: string
  shareId?: string
}

interface Question { orderTransactionId: string; locale: string; platform: string }

/** The order that the page's address names, with all that is known of it. */
export function useLinkedOrder<Order extends OrderStanding>(ask: (question: Question) => Promise<Reply<Order>>) {
  const { orderTransactionId, orderId, share, shareId } = usePage<LinkQuery>().query
  const id = orderTransactionId || orderId || share
  /** There is no such order, or not for this user. */
  const isUnknown = ref(!id)
  const session = useSession()

  const loaded = useOrder(async () => {
    if (!id) return { ok: false }
    // What nobody has shared is the reader's own: he has to sign in first.
    const isHidden = !shareId && session.isVisitor
    const reply = isHidden
      ? { ok: false, reason: 'refused' } as const
      : await ask({ orderTransactionId: id, locale: locale.value, platform: platform() })
    isUnknown.value = !reply.ok && reply.reason === 'refused'
    return reply
  })
  return { ...loaded, isUnknown }
}
