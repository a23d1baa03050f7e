import { storeToRefs } from 'pinia'
import { track } from '@/app/reports'
import type { Reply } from '@/app/services/http'
import { oneWindowAtATime } from '@/kit/device/oneWindow'
import { showModal } from '@/kit/dialogs'
import { switchTab } from '@/kit/pages'
import { t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import { lookFor, PAUSES } from './lookFor'
import { useSentOrders } from './sentOrders'
import type { OrderSubmitPayload, OrderSubmitReply } from './services'

/** An order that the services accepted, with what its payment needs. */
export type AcceptedOrder = OrderSubmitReply & Pick<OrderSubmitPayload, 'payType' | 'currencySign'>

/**
 * How sending an order ended. `accepted` comes with what was sent, unless it was another window that sent it. `isEarlier`: it
 * is not what the user has just confirmed, but what was sent before. `lost`: it didn't arrive. `unknown`: nobody can tell
 * whether it did. `none`: there is no order to go on with.
 */
export type SendingOutcome<Body> =
  | { accepted: AcceptedOrder; sent?: Body; isEarlier?: boolean }
  | { refused: string }
  | 'lost'
  | 'unknown'
  | 'none'

/** An order can take this long to arrive, in ms. */
const TIME_TO_ARRIVE = 60_000

export type Priced = Pick<OrderSubmitPayload, 'payAmount' | 'payType' | 'currencySign'>

export interface Sending<Body, Listed> {
  /** Names what is ordered in the device's memory: a cart, for instance. */
  key: string
  /** If the services get an order twice, they take it once. */
  submit: (body: Body) => Promise<Reply<OrderSubmitReply>>
  /** The user's orders of this kind; nothing if the services can't be reached. */
  list: () => Promise<Listed[] | undefined>
  /** Whether an order is for the same things. */
  isSame: (order: Listed, sent: Body) => boolean
}

/** Sends an order. If the answer gets lost, the user's orders tell whether the order arrived. */
export function useSending<Body extends Priced, Listed extends AcceptedOrder>({
  key,
  submit,
  list,
  isSame,
}: Sending<Body, Listed>) {
  const { orders: sentOrders } = storeToRefs(useSentOrders())
  /** The orders from before this one. */
  let knownOrders: string[] | undefined
  /** What was sent last, if it may have arrived. */
  let lastSent: Body | undefined

  async function findNewOrder(sent: Body, pauses: number[]): Promise<AcceptedOrder | 'lost' | 'unknown'> {
    const isNew = (order: Listed) => !knownOrders?.includes(order.orderTransactionId) && isSame(order, sent)
    const found = await lookFor(list, isNew, pauses)
    if (typeof found === 'string') return found
    // The details for its payment got lost. The page for cards finds out whether a saved card was charged.
    return knownOrders ? { ...found, creditCardPaid: 'N' } : 'unknown'
  }

  async function submitOrFind(body: Body): Promise<SendingOutcome<Body>> {
    const isSentAgain = lastSent === body
    lastSent = body
    sentOrders.value[key] = { body, at: Date.now(), knownOrders }
    const reply = await submit(body)
    if (reply.ok && reply.data?.orderTransactionId) {
      const { payAmount: payAmountOrig, payType, currencySign } = body
      return { accepted: { ...reply.data, payAmountOrig, payType, currencySign }, sent: body }
    }
    track('order_faild', { ...reply })
    const isRefused = reply.reason === 'refused'
    if (isRefused && !isSentAgain) {
      lastSent = undefined
      return { refused: reply.message }
    }
    // An order that was sent again may be refused because the first one has arrived.
    const found = await findNewOrder(body, isRefused ? [0] : PAUSES)
    if (typeof found === 'object') return { accepted: found, sent: body }
    return isRefused ? { refused: reply.message } : found
  }

  async function submitOnce(body: Body, isAfterOtherWindow: boolean): Promise<SendingOutcome<Body>> {
    if (lastSent || isAfterOtherWindow) {
      // An earlier try may have arrived after all, or another window was quicker.
      const earlier = await findNewOrder(lastSent ?? body, [0])
      if (typeof earlier === 'object') {
        const hasChanged = lastSent && JSON.stringify(lastSent) !== JSON.stringify(body)
        return { accepted: earlier, sent: lastSent, isEarlier: hasChanged }
      }
      if (isAfterOtherWindow && earlier === 'unknown') return earlier
    }
    return submitOrFind(body)
  }

  async function goOnWithSentOrder(isAfterOtherWindow: boolean): Promise<SendingOutcome<Body>> {
    const order = sentOrders.value[key]
    // Another window has learnt meanwhile how it ended.
    if (!order) return 'none'
    const body = order.body as Body
    knownOrders = order.knownOrders
    lastSent = body
    const found = await findNewOrder(body, PAUSES)
    if (typeof found === 'object') {
      return { accepted: found, sent: isAfterOtherWindow ? undefined : body, isEarlier: order.isAbandoned }
    }
    if (found === 'unknown') return found
    // The order may still arrive, and the user wants it. Sent again, it certainly does.
    return !order.isAbandoned && Date.now() - order.at < TIME_TO_ARRIVE ? submitOrFind(body) : 'none'
  }

  /** The device remembers a sent order until its outcome is known. */
  const untilKnown = (act: (isAfterOtherWindow: boolean) => Promise<SendingOutcome<Body>>) =>
    oneWindowAtATime(`order-${key}`, async (isAfterOtherWindow) => {
      const outcome = await act(isAfterOtherWindow)
      const order = sentOrders.value[key]
      if (outcome !== 'unknown') delete sentOrders.value[key]
      // The user is asked to look for it, and decides whether to order again.
      else if (order) order.isAbandoned = true
      return outcome
    })

  return {
    /** Remembers which orders there are, to recognise a new one. */
    async rememberOrders() {
      const orders = await list()
      if (!lastSent) knownOrders = orders?.map(({ orderTransactionId }) => orderTransactionId)
    },
    send: (body: Body) => untilKnown((isAfterOtherWindow) => submitOnce(body, isAfterOtherWindow)),
    /** What was sent without a known outcome: before a reload, or by another window. */
    sentOrder: () => sentOrders.value[key]?.body as Body | undefined,
    /** Finds out what became of it. */
    resume: () => untilKnown(goOnWithSentOrder),
  }
}

export const askToRetry = () =>
  showModal({ content: t('checkout.notArrived'), confirmText: t('fixed.retry'), showCancel: true })

/** Offers to look among the user's orders, as they show whether the order arrived. */
export async function offerToLook(content: string, showOrders = () => switchTab(ordersPage)) {
  const question = { title: t('checkout.lostTitle'), content, confirmText: t('checkout.seeOrders'), showCancel: true }
  if (await showModal(question)) await showOrders()
}
