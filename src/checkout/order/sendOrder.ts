import { handOver } from '@/app/handOver'
import type { Reply } from '@/app/http'
import { showModal } from '@/kit/dialogs'
import { switchTab } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import type { OrderSubmitReply } from './services'

/** How sending an order ended. `unknown`: the answer got lost, and the order may be there. */
export type Sent = { taken: OrderSubmitReply } | { refused: string } | 'unknown'

export function outcomeOf(reply: Reply<OrderSubmitReply>): Sent {
  if (reply.ok && reply.data?.orderTransactionId) return { taken: reply.data }
  return reply.ok || reply.reason === 'refused' ? { refused: reply.message } : 'unknown'
}

/** The orders tab knows whether the order is there. */
export async function askOrdersTab() {
  const looks = await showModal({
    title: t('checkout.lostTitle'), content: t('checkout.lost'), confirmText: t('checkout.seeOrders'), showCancel: true,
  })
  if (looks) await switchTab(ordersPage)
}

/** Shows the order that was just taken. */
export async function showOrder({ orderTransactionId }: OrderSubmitReply) {
  handOver.put('paidOrder', { orderTransactionId })
  await pause(1000)
  await switchTab(ordersPage)
}
