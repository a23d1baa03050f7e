import { money } from '@/app/money'
import { useSession } from '@/app/session'
import { payInOtherApp, type PaymentEnd } from '@/kit/otherApps/payments'
import { pause } from '@/kit/timing'
import type { PaymentQuery } from '../routes'
import { isMeal } from './isPaid'
import { confirmChatPayment, confirmChatTopUp, confirmUnifiedChatPayment, confirmVoucherChatPayment } from './services'

function confirm({ orderTransactionId, pagefrom }: PaymentQuery, prepayId?: string) {
  const of = { prepayId, openId: useSession().openId }
  const options = { loading: 'common.waiting' } as const
  if (pagefrom === 'topup') return confirmChatTopUp({ transactionId: orderTransactionId, ...of }, options)
  const order = { orderTransactionId, ...of }
  if (isMeal(pagefrom)) return confirmChatPayment(order, options)
  return pagefrom === 'voucher' ? confirmVoucherChatPayment(order, options) : confirmUnifiedChatPayment(order, options)
}

/** So long after a word that got lost the services are told again, in ms. */
const REPEATS = [0, 1000]

/** The chat app is paid on the phone; then the services have to hear of it. `unconfirmed`: they may not have. */
export async function payByChat(payment: PaymentQuery, prepayId?: string): Promise<PaymentEnd | 'unconfirmed'> {
  const end = await payInOtherApp('WeChat Pay', money(payment.amount, payment.currency))
  if (end !== 'paid') return end
  for (const wait of REPEATS) {
    await pause(wait)
    const { ok } = await confirm(payment, prepayId)
    if (ok) return end
  }
  return 'unconfirmed'
}
