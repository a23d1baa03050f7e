import { computed, reactive, ref } from 'vue'
import { handOver, type PaidKind } from '@/app/orders/handOver'
import { rememberUser } from '@/app/session'
import { useWallet } from '@/app/wallet'
import { groupCartPage, groupCheckoutPage, groupHomePage, groupMenuPage } from '@/group/routes'
import { showModal, showToast } from '@/kit/dialogs'
import { fetchAhead, topPage, usePage } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import { orderSummaryPage, ordersPage } from '@/orders/routes'
import { notifyOrdersTab } from '../pay/endings'
import { leavePayment, pay } from '../pay/pay'
import { payStep } from '../pay/payStep'
import type { PaidThing } from '../routes'
import {
  askToRetry,
  useSending,
  type AcceptedOrder,
  type Priced,
  type Sending,
  type SendingOutcome,
} from './useSending'

/** The keys of the orders that are being sent, also for a user who leaves the page and comes back. */
const ordersBeingSent = reactive(new Set<string>())

/** For the same keys: whether the page that was opened last for this order is on top. */
const isOnNewestPage = new Map<string, () => boolean>()

/** These pages end with the order of their group. */
const pagesOfGroup = [groupCartPage, groupCheckoutPage, groupHomePage, groupMenuPage]
const isOnPageOfGroup = () => pagesOfGroup.some(({ path }) => path === topPage.value?.path)

export interface Submission<Body, Listed> extends Sending<Body, Listed> {
  kind?: PaidKind
  /** `stay`: the page shows what the user can do now. Otherwise it leads to the orders tab. */
  whenPaid?: 'leave' | 'stay'
  /** Without `sent`, the order went out from another window. */
  onAccepted?: (order: AcceptedOrder, sent?: Body) => void
  /** Something has changed since the order was put together. */
  onRefused: () => Promise<unknown>
  /** Nobody can tell whether the order arrived: asks the user to look among their orders. */
  onUnknown: () => Promise<unknown>
}

/** Sends an order once, and leads its user through the payment. */
export function useSubmission<Body extends Priced, Listed extends AcceptedOrder>({
  kind,
  whenPaid = 'leave',
  onAccepted,
  onRefused,
  onUnknown,
  ...order
}: Submission<Body, Listed>) {
  const wallet = useWallet()
  const sending = useSending(order)

  const { isOnTop, onShow } = usePage()
  isOnNewestPage.set(order.key, isOnTop)
  /** Users who have gone elsewhere stay there. */
  const isWaiting = () => isOnTop() || isOnNewestPage.get(order.key)!() || (kind === 'group' && isOnPageOfGroup())
  const tell = (isPaid: boolean) => showToast(t(isPaid ? 'tips.orderSuccess' : 'pay.orderWaits'), { duration: 5000 })

  const isAccepted = ref(false)
  const isPaid = ref(false)
  const phase = computed(() => {
    if (isPaid.value) return 'done'
    return isAccepted.value || ordersBeingSent.has(order.key) ? 'sending' : undefined
  })

  /** An order whose user had left this page before it was paid. If they come back, the page leads them to the order. */
  let unseen: PaidThing | undefined
  onShow(() => {
    if (unseen) void leavePayment(unseen)
  })
  const showOrder = async (payment: PaidThing) => {
    if (isWaiting()) await leavePayment(payment)
    else unseen = payment
  }

  async function payFor(accepted: AcceptedOrder) {
    const { orderTransactionId, orderSn, payAmountOrig: amount = 0, currencySign: currency, payType } = accepted
    const payment = { orderTransactionId, orderSn, amount, currency, payType, pagefrom: kind }
    // The phone may close the app while another one takes the payment.
    notifyOrdersTab(payment, order.key)
    const rules = { isNew: true, without: [] }
    if (!isWaiting()) {
      tell(payStep(payType, accepted, rules).by === 'paid')
      return showOrder(payment)
    }
    const { isStillHere } = rememberUser()
    const outcome = await pay(payment, accepted, rules)
    if (outcome === 'away' || !isStillHere()) return
    if (outcome === 'paid' && isWaiting()) {
      isPaid.value = true
      if (whenPaid === 'stay') return void handOver.take('paidOrder')
      for (const page of [ordersPage, orderSummaryPage]) void fetchAhead(page)
      await pause(1000)
    } else if (outcome !== 'open') tell(outcome === 'paid')
    await showOrder(payment)
  }

  /** The services recognise an order that is sent again, as it stays the same. */
  async function sendUntilAnswered(body: Body, sent = sending.send(body)): Promise<SendingOutcome<Body>> {
    const { isStillHere } = rememberUser()
    const outcome = await sent
    return outcome === 'lost' && isStillHere() && (await askToRetry()) ? sendUntilAnswered(body) : outcome
  }

  async function goOnAfter(sent: Promise<SendingOutcome<Body>>) {
    const { isStillHere } = rememberUser()
    ordersBeingSent.add(order.key)
    const outcome = await sent
    ordersBeingSent.delete(order.key)
    if (outcome === 'lost' || outcome === 'none' || !isStillHere()) return
    if (outcome === 'unknown') await onUnknown()
    else if ('refused' in outcome) {
      showToast(outcome.refused || t('tips.orderFailure'), { duration: 3000 })
      await onRefused()
    } else {
      isAccepted.value = true
      onAccepted?.(outcome.accepted, outcome.sent)
      if (outcome.isEarlier) await showModal({ content: t('checkout.earlierArrived') })
      await payFor(outcome.accepted)
      // Any sooner, the price would change while the user pays.
      void wallet.load()
    }
  }

  return {
    /** Nothing as long as the user can still change the order. `sending` lasts until it is paid, or a payment page opens. */
    phase,
    /** Has to be called before `submit`. If an order is on its way, from before a reload, it goes on with that one. */
    async prepare() {
      if (phase.value) return
      const body = sending.sentOrder()
      if (body) await goOnAfter(sendUntilAnswered(body, sending.resume()))
      if (!phase.value) await sending.rememberOrders()
    },
    submit: (body: Body) => goOnAfter(sendUntilAnswered(body)),
  }
}
