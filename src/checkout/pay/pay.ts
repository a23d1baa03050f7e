import { handOver } from '@/app/handOver'
import { money } from '@/app/money'
import { useSession } from '@/app/session'
import { showModal, showToast } from '@/kit/dialogs'
import { payInOtherApp, type PaymentEnd } from '@/kit/otherApps/payments'
import { back, openAbove, replace, switchTab } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import {
  bankTransferPage, browserPaymentPage, cardPaymentPage, payNowPage, pointsPaymentPage, type PaymentQuery, type PaymentState,
} from '../routes'
import { isMeal, isPaid } from './isPaid'
import { useMoneyUnderWay } from './moneyUnderWay'
import { payByNets } from './payByNets'
import { payStep, type PayAnswer, type PayRules } from './payStep'
import {
  confirmChatPayment, confirmChatTopUp, confirmUnifiedChatPayment, confirmVoucherChatPayment,
} from './services'
import { subscriptionAddress, type Subscription } from './web/addresses'

/**
 * How a payment ended. `open`: the order waits for its money, and the user was told so. `away`: a payment page has taken the
 * place of the page that asked, and sees to the end.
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
    case 'chat': return told(payment, await payByChat(payment, answer))
    case 'nets': return told(payment, await payByNets(payment))
    case 'qr': await show(payNowPage, payment, { picture: step.picture }); break
    case 'transfer': await show(bankTransferPage, payment); break
    case 'points': await show(pointsPaymentPage, payment, { address: step.address }); break
    case 'browser': await show(browserPaymentPage, payment, { address: step.address }); break
    case 'card': await show(cardPaymentPage, payment, { address: step.address }); break
    case 'subscription': await show(cardPaymentPage, payment, { address: subscriptionAddress(payment, answer) })
  }
  return 'away'
}

/** Behind a payment page is the place that knows how things stand, so that every way back leads there. */
function show(page: typeof payNowPage, payment: PaymentQuery, state?: PaymentState) {
  if (payment.pagefrom === 'topup') return replace(page, payment, state)
  tellOrders(payment)
  return openAbove(ordersPage, page, payment, state)
}

/** Nobody should pay twice because a confirmation got lost. An order will show it; a top-up is asked for by its number. */
async function told(payment: PaymentQuery, end: PaymentEnd | 'unconfirmed'): Promise<PayOutcome> {
  if (end !== 'unconfirmed') return end
  if (await isPaid(payment)) return 'paid'
  const { orderTransactionId, pagefrom } = payment
  useMoneyUnderWay().add(orderTransactionId)
  if (pagefrom === 'topup') {
    await showModal({ title: t('topUp.unconfirmedTitle'), content: t('topUp.unconfirmed', { number: orderTransactionId }) })
  } else {
    showToast(t('pay.unconfirmed'), { duration: 5000 })
  }
  return 'open'
}

function confirmByChat({ orderTransactionId, pagefrom }: PaymentQuery, prepayId?: string) {
  const of = { prepayId, openId: useSession().openId }
  const options = { loading: 'common.waiting' } as const
  if (pagefrom === 'topup') return confirmChatTopUp({ transactionId: orderTransactionId, ...of }, options)
  const confirm = isMeal(pagefrom)
    ? confirmChatPayment
    : pagefrom === 'voucher' ? confirmVoucherChatPayment : confirmUnifiedChatPayment
  return confirm({ orderTransactionId, ...of }, options)
}

/** So long after a word that got lost the services are told again, in ms. */
const REPEATS = [0, 1000]

/** The chat app is paid on the phone; then the services have to hear of it. */
async function payByChat(payment: PaymentQuery, { prepayId }: Answer) {
  const end = await payInOtherApp('WeChat Pay', money(payment.amount, payment.currency))
  if (end !== 'paid') return end
  for (const wait of REPEATS) {
    await pause(wait)
    const { ok } = await confirmByChat(payment, prepayId)
    if (ok) return end
  }
  return 'unconfirmed'
}

type PaidThing = Pick<PaymentQuery, 'orderTransactionId' | 'pagefrom'>

/** The orders show it first, also to whose phone drops the app while he pays. */
export const tellOrders = ({ orderTransactionId, pagefrom }: PaidThing) =>
  handOver.put('paidOrder', { kind: pagefrom === 'topup' ? undefined : pagefrom, orderTransactionId })

/** Leaves a payment for the place that knows how things stand: the orders, or the wallet below. */
export async function leavePayment(paid: PaidThing) {
  if (paid.pagefrom === 'topup') return back()
  tellOrders(paid)
  await switchTab(ordersPage)
}
