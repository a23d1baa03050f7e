import { storeToRefs } from 'pinia'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { track } from '@/app/reports'
import type { Reply } from '@/app/services/http'
import { oneWindowAtATime } from '@/kit/device/oneWindow'
import { showModal } from '@/kit/dialogs'
import { pause } from '@/kit/timing'
import { t } from '@/locale'
import type { OrderSubmitPayload, OrderSubmitReply } from './services'

/** An order that was taken, with what its payment needs. */
export type TakenOrder = OrderSubmitReply & Pick<OrderSubmitPayload, 'payType' | 'currencySign'>

/** How sending an order ended. `lost`: it didn't arrive. `unknown`: nobody can tell whether it did. */
export type Sent = { taken: TakenOrder } | { refused: string } | 'lost' | 'unknown'

/** An order may be on its way through for some seconds: so long it is waited, in ms, before each look for it. */
const LOOKS = [0, 2000, 3000, 4000]

export type Priced = Pick<OrderSubmitPayload, 'payAmount' | 'payType' | 'currencySign'>

export interface Sending<Body, Listed> {
  /** What is ordered, as the device remembers it: a cart, for instance. */
  key: string
  submit: (body: Body) => Promise<Reply<OrderSubmitReply>>
  /** The user's orders of the kind; nothing where the services can't be asked. */
  list: () => Promise<Listed[] | undefined>
}

/** Sends an order. Where the answer gets lost, the user's orders tell whether it arrived. */
export function useSending<Body extends Priced, Listed extends TakenOrder>({
  key,
  submit,
  list,
}: Sending<Body, Listed>) {
  const { unanswered } = storeToRefs(useCheckoutMemory())
  /** The orders that there were before. */
  let before: string[] | undefined
  let wasSent = false

  /** Looks for an order of the same that wasn't there before. */
  async function find(isSame: (order: Listed) => boolean, looks: number[]): Promise<Sent> {
    let orders: Listed[] | undefined
    for (const wait of looks) {
      await pause(wait)
      orders = await list()
      const found = orders?.find((order) => !before?.includes(order.orderTransactionId) && isSame(order))
      // What its payment needs got lost. The page for cards sees whether a saved one was charged.
      if (found) return before ? { taken: { ...found, creditCardPaid: 'N' } } : 'unknown'
    }
    return orders ? 'lost' : 'unknown'
  }

  async function ask(body: Body, isSame: (order: Listed) => boolean, isAfterOther: boolean): Promise<Sent> {
    // What was sent before may have arrived after all, and another window may have been quicker.
    const late = wasSent || isAfterOther ? await find(isSame, [0]) : undefined
    if (typeof late === 'object' || (isAfterOther && late === 'unknown')) return late

    wasSent = true
    const reply = await submit(body)
    if (reply.ok && reply.data?.orderTransactionId) {
      const { payAmount: payAmountOrig, payType, currencySign } = body
      return { taken: { payAmountOrig, ...reply.data, payType, currencySign } }
    }
    track('order_faild', { ...reply })
    if (reply.ok || reply.reason === 'refused') return { refused: reply.message }
    return find(isSame, LOOKS)
  }

  /** Until it is known what became of an order, the device remembers that it was sent. */
  async function settle(sent: Promise<Sent>) {
    unanswered.value[key] = before ?? null
    const outcome = await sent
    if (outcome !== 'unknown') delete unanswered.value[key]
    return outcome
  }

  return {
    /** Remembers which orders there are, to know a new one from them. */
    async begin() {
      const orders = await list()
      if (!wasSent) before = orders?.map(({ orderTransactionId }) => orderTransactionId)
    },
    /** `isSame` tells which orders are of the same things. */
    send: (body: Body, isSame: (order: Listed) => boolean) =>
      settle(oneWindowAtATime(`order-${key}`, (isAfterOther) => ask(body, isSame, isAfterOther))),
    /** Whether an order was sent that nobody has heard of since: the app was closed, or loaded anew. */
    wasLeft: () => key in unanswered.value,
    /** Looks for that one. */
    findLeft(isSame: (order: Listed) => boolean) {
      before = unanswered.value[key] ?? undefined
      wasSent = true
      return settle(find(isSame, LOOKS))
    },
  }
}

export const askToRetry = () =>
  showModal({ content: t('checkout.notArrived'), confirmText: t('fixed.retry'), showCancel: true })

/** The user's orders know whether the order is there. */
export const askToLook = (content: string) =>
  showModal({ title: t('checkout.lostTitle'), content, confirmText: t('checkout.seeOrders'), showCancel: true })
