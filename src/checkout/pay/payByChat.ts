import { money } from '@/app/money'
import { useSession } from '@/app/session'
import { payInOtherApp, type PaymentEnd } from '@/kit/otherApps/payments'
import { pause } from '@/kit/timing'
import type { NewPayment } from '../routes'
import { paymentKindOf } from './paymentKinds'

/** The pauses before each try to confirm a payment, in ms. */
const PAUSES = [0, 1000]

/**
 * Pays in the chat app on the phone, and then tells the services. `unconfirmed`: that message may not have reached them.
 */
export async function payByChat(payment: NewPayment, prepayId?: string): Promise<PaymentEnd | 'unconfirmed'> {
  const { amount, currency, orderTransactionId, pagefrom } = payment
  const end = await payInOtherApp('WeChat Pay', money(amount, currency))
  if (end !== 'paid') return end
  for (const wait of PAUSES) {
    await pause(wait)
    const { openId } = useSession()
    const { ok } = await paymentKindOf(pagefrom).confirmChatPayment({ orderTransactionId, prepayId, openId })
    if (ok) return end
  }
  return 'unconfirmed'
}
