import type { Reply } from '@/app/services/http'
import { getPaymentStatus } from '@/checkout/pay/isPaid'
import type { PaidThing } from '@/checkout/routes'
import { showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'
import { askToCancel } from './askToCancel'

/**
 * Cancels an unpaid order if the user confirms it. When that fails, the question comes again. Answers whether the order has
 * changed.
 */
export async function cancelUnpaid(
  order: PaidThing,
  cancel: () => Promise<Reply<boolean>>,
  { question, done = 'order.ocancel' }: { question?: MessageKey; done?: MessageKey } = {},
) {
  while (await askToCancel(question)) {
    const reply = await cancel()
    const hasWorked = reply.ok && reply.data
    // The answer may have got lost, or the order was paid or cancelled in another window.
    const payment = hasWorked ? undefined : await getPaymentStatus(order)
    const isCancelled = hasWorked || payment?.cancelled
    const failure = payment?.isPaid ? 'tips.paymentSuccess' : 'purchase.notCancelled'
    showToast(isCancelled ? t(done) : reply.message || t(failure))
    if (isCancelled || payment?.isPaid) return true
  }
  return false
}
