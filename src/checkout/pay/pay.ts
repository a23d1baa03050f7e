import { handOver } from '@/app/handOver'
import { money } from '@/app/money'
import { useSession } from '@/app/session'
import { payInOtherApp, type PaymentEnd } from '@/kit/otherApps/payments'
import { back, replace, switchTab } from '@/kit/pages'
import { ordersPage } from '@/orders/routes'
import {
  bankTransferPage, browserPaymentPage, cardPaymentPage, payNowPage, pointsPaymentPage, type PaymentQuery,
} from '../routes'
import { payByNets } from './payByNets'
import { payStep, type PayAnswer, type PayRules } from './payStep'
import { confirmChatPayment, confirmUnifiedChatPayment, confirmVoucherChatPayment } from './services'

/**
 * How a payment ended. `open`: the order waits for its money. `away`: a payment page has taken the place of the page that
 * asked, and sees to the end.
 */
export type PayOutcome = PaymentEnd | 'open' | 'away'

/** What an answer has beside the payment itself. */
type Answer = PayAnswer & { prepayId?: string }

/** Pays an order in the way that its pay type and the services' answer want. It always ends, and says how. */
export async function pay(payment: PaymentQuery, answer: Answer, rules: PayRules): Promise<PayOutcome> {
  const step = payStep(payment.payType, answer, rules)
  switch (step.by) {
    case 'paid':
    case 'open':
    case 'failed':
      return step.by
    case 'chat': return payByChat(payment, answer)
    case 'nets': return payByNets(payment)
    case 'qr': await replace(payNowPage, payment, { picture: step.picture }); break
    case 'transfer': await replace(bankTransferPage, payment); break
    case 'points': await replace(pointsPaymentPage, payment, { address: step.address }); break
    case 'browser': await replace(browserPaymentPage, payment, { address: step.address }); break
    case 'card':
    case 'subscription':
      await replace(cardPaymentPage, payment, { address: 'address' in step ? step.address : undefined })
  }
  return 'away'
}

/** The chat app is paid on the phone; then the services have to hear of it. */
async function payByChat({ orderTransactionId, pagefrom, amount, currency }: PaymentQuery, { prepayId }: Answer): Promise<PayOutcome> {
  const end = await payInOtherApp('WeChat Pay', money(amount, currency))
  if (end !== 'paid') return end
  const confirm = !pagefrom || pagefrom === 'group' || pagefrom === 'buffet' || pagefrom === 'mothersday'
    ? confirmChatPayment
    : pagefrom === 'voucher' ? confirmVoucherChatPayment : confirmUnifiedChatPayment
  const { ok } = await confirm({ orderTransactionId, prepayId, openId: useSession().openId }, { loading: 'common.waiting' })
  return ok ? 'paid' : 'open'
}

/** Leaves a payment for the place that knows how things stand: the orders, or the wallet below. */
export async function leavePayment({ orderTransactionId, pagefrom }: Pick<PaymentQuery, 'orderTransactionId' | 'pagefrom'>) {
  if (pagefrom === 'topup') return back()
  handOver.put('paidOrder', { kind: pagefrom, orderTransactionId })
  await switchTab(ordersPage)
}
