import type { Reply } from '@/app/services/http'
import { getPaymentStatus } from '@/checkout/pay/isPaid'
import type { PaidThing } from '@/checkout/routes'
import { showToast } from '@/kit/dialogs'
import { t, type MessageKey } from '@/locale'
import { askToCancel } from './askToCancel'

/**
 * Cancels what nobody has paid. The question stands as long as there is something to cancel, or until the user leaves it.
 * Tells whether the order isn't any more as it was.
 */
export async function cancelUnpaid(
  thing: PaidThing,
  cancel: () => Promise<Reply<boolean>>,
  { question, done = 'order.ocancel' }: { question?: MessageKey; done?: MessageKey } = {},
) {
  while (await askToCancel(question)) {
    const reply = await cancel()
    const wasCancelled = reply.ok && reply.data
    // Another window may have been quicker, or this very answer got lost.
    const now = wasCancelled ? undefined : await getPaymentStatus(thing)
    const cancelled = wasCancelled || now?.cancelled
    const whyNot = now?.isPaid ? 'tips.paymentSuccess' : 'purchase.notCancelled'
    showToast(cancelled ? t(done) : reply.message || t(whyNot))
    if (cancelled || now?.isPaid) return true
  }
  return false
}
