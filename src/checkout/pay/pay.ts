import { showToast } from '@/kit/dialogs'
import type { PaymentEnd } from '@/kit/otherApps/payments'
import { fetchAhead } from '@/kit/pages'
import { atMost } from '@/kit/timing'
import { t } from '@/locale'
import {
  bankTransferPage,
  browserPaymentPage,
  cardPaymentPage,
  payNowPage,
  pointsPaymentPage,
  type NewPayment,
  type PaidThing,
  type PaymentState,
} from '../routes'
import { payByNets } from './cards/payByNets'
import { meals } from './cashier/sources'
import { isPaid } from './isPaid'
import { useMoneyUnderWay } from './moneyUnderWay'
import { payByChat } from './payByChat'
import { payStep, type PayAnswer, type PayRules } from './payStep'
import { paymentKindOf } from './paymentKinds'
import { subscriptionAddress, type Subscription } from './web/addresses'

/**
 * How a payment ended. `open`: the order waits for its money, and the user was told so. `away`: a payment page has
 * replaced the page that asked, and does the rest.
 */
type PayOutcome = PaymentEnd | 'open' | 'away'

/** Subscriptions and payments in the chat app need more fields than others. */
type Answer = PayAnswer & Subscription & { prepayId?: string }

/** Pays an order in the way that its pay type and the services' answer require. It always ends, and says how. */
export async function pay(payment: NewPayment, answer: Answer, rules: PayRules): Promise<PayOutcome> {
  const { cashier, ending } = paymentKindOf(payment.pagefrom)
  async function show(page: typeof payNowPage, state?: Omit<PaymentState, 'bill'>) {
    const { orderTransactionId, pagefrom, payType, ...bill } = payment
    // What the user sees stays until the page can take its place.
    await atMost(3000, fetchAhead(page))
    await ending.openPage(page, { orderTransactionId, pagefrom, payType }, { bill, ...state })
    return 'away' as const
  }

  const step = payStep(payment.payType, answer, rules)
  switch (step.by) {
    case 'paid':
    case 'failed':
      return step.by
    case 'open':
      if (!cashier) return 'failed'
      showToast(t('pay.orderWaits'), { duration: 5000 })
      return 'open'
    case 'chat':
      return checkUnconfirmed(payment, await payByChat(payment, answer.prepayId))
    case 'nets':
      return checkUnconfirmed(payment, await payByNets(payment))
    case 'qr':
      // Of all bills, only those of meals have a QR code.
      if (!step.picture && cashier !== meals) return 'failed'
      return show(payNowPage, { picture: step.picture })
    case 'transfer':
      return show(bankTransferPage)
    case 'points':
      return show(pointsPaymentPage, { address: step.address })
    case 'browser':
      return show(browserPaymentPage, { address: step.address })
    case 'card':
      return show(cardPaymentPage, { address: step.address })
    case 'subscription':
      return show(cardPaymentPage, { address: subscriptionAddress(payment, answer) })
  }
}

/** Asks the services about a payment that they may not have heard of. */
async function checkUnconfirmed(payment: NewPayment, end: PaymentEnd | 'unconfirmed'): Promise<PayOutcome> {
  if (end !== 'unconfirmed') return end
  if (await isPaid(payment)) return 'paid'
  useMoneyUnderWay().add(payment.orderTransactionId)
  await paymentKindOf(payment.pagefrom).ending.reportUnconfirmed(payment)
  return 'open'
}

/** Leads to the place that shows what became of a payment: the orders tab, or the wallet below. */
export const leavePayment = (paid: PaidThing) => paymentKindOf(paid.pagefrom).ending.leave(paid)
