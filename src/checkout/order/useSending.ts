import { storeToRefs } from 'pinia'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { track } from '@/app/reports'
import type { Reply } from '@/app/services/http'
import { oneWindowAtATime } from '@/kit/device/oneWindow'
import { showModal } from '@/kit/dialogs'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import type { OrderSubmitPayload, OrderSubmitReply } from './services'

/** An order that the services accepted, with what its payment needs. */
export type AcceptedOrder = OrderSubmitReply & Pick<OrderSubmitPayload, 'payType' | 'currencySign'>

/** How sending an order ended. `lost`: it didn't arrive. `unknown`: nobody can tell whether it did. */
export type SendingOutcome = { accepted: AcceptedOrder } | { refused: string } | 'lost' | 'unknown'

/** A lost order may still arrive for some seconds. It is looked for after each of these pauses, in ms. */
const PAUSES = [0, 2000, 3000, 4000]

export type Priced = Pick<OrderSubmitPayload, 'payAmount' | 'payType' | 'currencySign'>

export interface Sending<Body, Listed> {
  /** Names what is ordered in the device's memory: a cart, for instance. */
  key: string
  submit: (body: Body) => Promise<Reply<OrderSubmitReply>>
  /** The user's orders of this kind; nothing if the services can't be reached. */
  list: () => Promise<Listed[] | undefined>
  /** Whether an order is for the same things. After a reload there is no `sent` to compare it with. */
  isSame: (order: Listed, sent?: Body) => boolean
}

/** Sends an order. If the answer gets lost, the user's orders tell whether the order arrived. */
export function useSending<Body extends Priced, Listed extends AcceptedOrder>({
  key,
  submit,
  list,
  isSame,
}: Sending<Body, Listed>) {
  const { unanswered } = storeToRefs(useCheckoutMemory())
  /** The orders from before this one. */
  let knownOrders: string[] | undefined
  let wasSent = false

  async function findNewOrder(sent: Body | undefined, pauses: number[]): Promise<SendingOutcome> {
    let orders: Listed[] | undefined
    for (const wait of pauses) {
      await pause(wait)
      orders = await list()
      const found = orders?.find((order) => !knownOrders?.includes(order.orderTransactionId) && isSame(order, sent))
      // The details for its payment got lost. The page for cards finds out whether a saved card was charged.
      if (found) return knownOrders ? { accepted: { ...found, creditCardPaid: 'N' } } : 'unknown'
    }
    return orders ? 'lost' : 'unknown'
  }

  async function submitOnce(body: Body, isAfterOtherWindow: boolean): Promise<SendingOutcome> {
    // An earlier try may have arrived after all, or another window was quicker.
    const earlier = wasSent || isAfterOtherWindow ? await findNewOrder(body, [0]) : undefined
    if (typeof earlier === 'object' || (isAfterOtherWindow && earlier === 'unknown')) return earlier

    wasSent = true
    const reply = await submit(body)
    if (reply.ok && reply.data?.orderTransactionId) {
      const { payAmount: payAmountOrig, payType, currencySign } = body
      return { accepted: { payAmountOrig, ...reply.data, payType, currencySign } }
    }
    track('order_faild', { ...reply })
    if (reply.ok || reply.reason === 'refused') return { refused: reply.message }
    return findNewOrder(body, PAUSES)
  }

  /** The device remembers that an order was sent until its outcome is known. */
  async function rememberUntilKnown(sending: Promise<SendingOutcome>) {
    unanswered.value[key] = knownOrders ?? null
    const outcome = await sending
    if (outcome !== 'unknown') delete unanswered.value[key]
    return outcome
  }

  return {
    /** Remembers which orders there are, to recognise a new one. */
    async rememberOrders() {
      const orders = await list()
      if (!wasSent) knownOrders = orders?.map(({ orderTransactionId }) => orderTransactionId)
    },
    send: (body: Body) =>
      rememberUntilKnown(
        oneWindowAtATime(`order-${key}`, (isAfterOtherWindow) => submitOnce(body, isAfterOtherWindow)),
      ),
    /** The app was closed or reloaded before the outcome of an order was known. */
    wasInterrupted: () => key in unanswered.value,
    findInterruptedOrder() {
      knownOrders = unanswered.value[key] ?? undefined
      wasSent = true
      return rememberUntilKnown(findNewOrder(undefined, PAUSES))
    },
  }
}

export const askToRetry = () =>
  showModal({ content: t('checkout.notArrived'), confirmText: t('fixed.retry'), showCancel: true })

/** Offers to look among the user's orders, as they show whether the order arrived. */
export const askToLook = (content: string) =>
  showModal({ title: t('checkout.lostTitle'), content, confirmText: t('checkout.seeOrders'), showCancel: true })
