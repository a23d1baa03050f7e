import { storeToRefs } from 'pinia'
import { readCartKey, restaurantsOf } from '@/app/carts'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { getCurrentOrders, isMeal, type OrderRecord } from '@/app/orders'
import { track } from '@/app/reports'
import type { Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { oneWindowAtATime } from '@/kit/device/oneWindow'
import { showModal } from '@/kit/dialogs'
import { switchTab } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { locale, t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import { reportOrder } from './reportOrder'
import type { OrderSubmitPayload, OrderSubmitReply } from './services'

/** An order that was taken, with what its payment needs. */
export type TakenOrder = OrderSubmitReply & Pick<OrderSubmitPayload, 'payType' | 'currencySign'>

/** How sending an order ended. `lost`: it didn't arrive. `unknown`: nobody can tell whether it did. */
export type Sent = { taken: TakenOrder } | { refused: string } | 'lost' | 'unknown'

/** An order may be on its way through for some seconds: so long it is waited, in ms, before each look for it. */
const LOOKS = [0, 2000, 3000, 4000]

async function ordersUnderWay() {
  const { userId } = useSession()
  const reply = await getCurrentOrders({ userId, locale: locale.value }, { silent: true })
  return reply.ok ? (reply.data ?? []).filter(isMeal) : undefined
}

/** Sends the order of one cart. Where the answer gets lost, the user's orders tell whether it arrived. */
export function useSending(cart: string, submit: (body: OrderSubmitPayload) => Promise<Reply<OrderSubmitReply>>) {
  const { unanswered } = storeToRefs(useCheckoutMemory())
  /** The orders that there were before. */
  let before: string[] | undefined
  let wasSent = false

  /** Looks for an order from there that wasn't there before. */
  async function find(restaurants: number[], looks: number[]): Promise<Sent> {
    const isNew = ({ orderTransactionId, orderRestaurantList }: OrderRecord) =>
      !before?.includes(orderTransactionId)
      && orderRestaurantList.some(({ restaurantId }) => restaurants.includes(restaurantId))

    let orders: OrderRecord[] | undefined
    for (const wait of looks) {
      await pause(wait)
      orders = await ordersUnderWay()
      const found = orders?.find(isNew)
      // What its payment needs got lost. The page for cards sees whether a saved one was charged.
      if (found) return before ? { taken: { ...found, creditCardPaid: 'N' } } : 'unknown'
    }
    return orders ? 'lost' : 'unknown'
  }

  async function ask(body: OrderSubmitPayload, isAfterOther: boolean): Promise<Sent> {
    const restaurants = restaurantsOf(body.orderDishLists)
    // What was sent before may have arrived after all, and another window may have been quicker.
    const late = wasSent || isAfterOther ? await find(restaurants, [0]) : undefined
    if (typeof late === 'object' || (isAfterOther && late === 'unknown')) return late

    wasSent = true
    const reply = await submit(body)
    if (reply.ok && reply.data?.orderTransactionId) {
      const { payAmount: payAmountOrig, payType, currencySign } = body
      return { taken: { payAmountOrig, ...reply.data, payType, currencySign } }
    }
    track('order_faild', { ...reply })
    if (reply.ok || reply.reason === 'refused') return { refused: reply.message }
    return find(restaurants, LOOKS)
  }

  /** Until it is known what became of an order, the device remembers that it was sent. */
  async function settle(sent: Promise<Sent>) {
    unanswered.value[cart] = before ?? null
    const outcome = await sent
    if (outcome !== 'unknown') delete unanswered.value[cart]
    return outcome
  }

  return {
    /** Remembers which orders there are, to know a new one from them. */
    async begin() {
      const orders = await ordersUnderWay()
      if (!wasSent) before = orders?.map(({ orderTransactionId }) => orderTransactionId)
    },
    async send(body: OrderSubmitPayload) {
      const outcome = await settle(oneWindowAtATime(`order-${cart}`, (isAfterOther) => ask(body, isAfterOther)))
      if (typeof outcome === 'object' && 'taken' in outcome) reportOrder(readCartKey(cart).kind, body, outcome.taken)
      return outcome
    },
    /** Whether an order was sent that nobody has heard of since: the app was closed, or loaded anew. */
    wasLeft: () => cart in unanswered.value,
    /** Looks for that one. */
    findLeft(restaurants: number[]) {
      before = unanswered.value[cart] ?? undefined
      wasSent = true
      return settle(find(restaurants, LOOKS))
    },
  }
}

export const askToRetry = () =>
  showModal({ content: t('checkout.notArrived'), confirmText: t('fixed.retry'), showCancel: true })

/** The orders tab knows whether the order is there. */
export async function askOrdersTab() {
  const looks = await showModal({
    title: t('checkout.lostTitle'), content: t('checkout.lost'), confirmText: t('checkout.seeOrders'), showCancel: true,
  })
  if (looks) await switchTab(ordersPage)
}
