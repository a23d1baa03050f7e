import { ref } from 'vue'
import { whenSignedIn } from '@/account/whenSignedIn'
import type { OrderQuestion } from '@/app/orders'
import { asker } from '@/app/services/asker'
import type { Reply } from '@/app/services/http'
import { usePage } from '@/kit/pages'
import { useFollowed } from '@/orders/useFollowed'

/** The order of vouchers that the page's address names, as it is now. */
export function useBought<Order>(ask: (question: OrderQuestion) => Promise<Reply<Order>>) {
  const { orderTransactionId } = usePage<{ orderTransactionId?: string }>().query
  /** There is no such order, or not for this user. */
  const isUnknown = ref(!orderTransactionId)
  /** What the services say to that. */
  const why = ref('')

  const loaded = useFollowed(async () => {
    if (!orderTransactionId) return { ok: false }
    const reply = await ask({ orderTransactionId, ...asker() })
    isUnknown.value = !reply.ok && reply.reason === 'refused'
    why.value = reply.message
    return reply
  }, { after: whenSignedIn })
  return { ...loaded, isUnknown, why }
}
