import { handOver } from '@/app/handOver'
import { useSession } from '@/app/session'
import { showModal, showToast } from '@/kit/dialogs'
import type { PaymentEnd } from '@/kit/otherApps/payments'
import { back, openAbove, replace, switchTab } from '@/kit/pages'
import { t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import {
  bankTransferPage,
  browserPaymentPage,
  cardPaymentPage,
  payNowPage,
  pointsPaymentPage,
  type PaidThing,
  type PaymentQuery,
  type PaymentState,
} from '../routes'
import { payByNets } from './cards/payByNets'
import { isPaid } from './isPaid'
import { useMoneyUnderWay } from './moneyUnderWay'
import { payByChat } from './payByChat'
import { payStep, type PayAnswer, type PayRules } from './payStep'
import { subscriptionAddress, type Subscription } from './web/addresses'

/**
 * How a payment ended. `open`: the order waits for its money, and the user was told so. `away`: a payment page has
 * taken the place of the page that asked, and sees to the end.
 */
export type PayOutcome = PaymentEnd | 'open' | 'away'

/** What an answer has beside the payment itself. */
type Answer = PayAnswer & Subscription & { prepayId?: string }

/** Pays an order in the way that its pay type and the services' answer want. It always ends, and says how. */
export async function pay(payment: PaymentQuery, answer: Answer, rules: PayRules): Promise<PayOutcome> {
  const step = payStep(payment.payType, answer, rules)
  switch (step.by) {
    case 'paid':
    case 'failed':
      return step.by
    case 'open':
      if (payment.pagefrom === 'topup') return 'failed'
      showToast(t('pay.orderWaits'), { duration: 5000 })
      return 'open'
    case 'chat':
      return told(payment, await payByChat(payment, answer.prepayId))
    case 'nets':
      return told(payment, await payByNets(payment))
    case 'qr':
      return show(payNowPage, payment, { picture: step.picture })
    case 'transfer':
      return show(bankTransferPage, payment)
    case 'points':
      return show(pointsPaymentPage, payment, { address: step.address })
    case 'browser':
      return show(browserPaymentPage, payment, { address: step.address })
    case 'card':
      return show(cardPaymentPage, payment, { address: step.address })
    case 'subscription':
      return show(cardPaymentPage, payment, { address: subscriptionAddress(payment, answer) })
  }
}

/** Behind a payment page is the place that knows how things stand, so that every way back leads there. */
async function show(page: typeof payNowPage, payment: PaymentQuery, state?: PaymentState): Promise<'away'> {
  if (payment.pagefrom === 'topup') {
    await replace(page, payment, state)
  } else {
    notifyOrdersTab(payment)
    await openAbove(ordersPage, page, payment, state)
  }
  return 'away'
}

/** Nobody should pay twice because a word got lost. An order will show it; a top-up is asked for by its number. */
async function told(payment: PaymentQuery, end: PaymentEnd | 'unconfirmed'): Promise<PayOutcome> {
  if (end !== 'unconfirmed') return end
  if (await isPaid(payment)) return 'paid'
  const { orderTransactionId, pagefrom } = payment
  useMoneyUnderWay().add(orderTransactionId)
  if (pagefrom === 'topup') {
    const content = t('topUp.unconfirmed', { number: orderTransactionId })
    await showModal({ title: t('topUp.unconfirmedTitle'), content })
  } else {
    showToast(t('pay.unconfirmed'), { duration: 5000 })
  }
  return 'open'
}

/** The orders show it first, also to whose phone drops the app while he pays. */
export const notifyOrdersTab = ({ orderTransactionId, pagefrom }: PaidThing) =>
  handOver.put('paidOrder', {
    kind: pagefrom === 'topup' ? undefined : pagefrom,
    orderTransactionId,
    userId: useSession().userId,
  })

/** Leaves a payment for the place that knows how things stand: the orders, or the wallet below. */
export async function leavePayment(paid: PaidThing) {
  if (paid.pagefrom === 'topup') return back()
  notifyOrdersTab(paid)
  await switchTab(ordersPage)
}
