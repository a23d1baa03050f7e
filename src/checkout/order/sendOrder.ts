import type { Reply } from '@/app/http'
import { getCurrentOrders, type OrderRecord } from '@/app/orders'
import { track } from '@/app/reports'
import { useSession } from '@/app/session'
import { showModal } from '@/kit/dialogs'
import { switchTab } from '@/kit/pages'
import { pause } from '@/kit/timing'
import { locale, t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import type { OrderSubmitPayload, OrderSubmitReply } from './services'

/** How sending an order ended. `lost`: it didn't arrive. `unknown`: nobody can tell whether it did. */
type Sent = { taken: OrderSubmitReply } | { refused: string } | 'lost' | 'unknown'

/** An order may be on its way through for some seconds: so long it is waited, in ms, before each look for it. */
const LOOKS = [0, 2000, 3000, 4000]

async function ordersUnderWay() {
  const { userId } = useSession()
  const reply = await getCurrentOrders({ userId, locale: locale.value }, { silent: true })
  return reply.ok ? reply.data ?? [] : undefined
}

/** Sends the order of one checkout. Where the answer gets lost, the user's orders tell whether it arrived. */
export function useSending(submit: (body: OrderSubmitPayload) => Promise<Reply<OrderSubmitReply>>) {
  let before: OrderRecord[] | undefined
  let wasSent = false

  /** Looks for an order from there that wasn't there before. */
  async function find({ orderDishLists }: OrderSubmitPayload, looks: number[]): Promise<Sent> {
    const isNew = ({ orderTransactionId, orderRestaurantList }: OrderRecord) =>
      !before?.some((order) => order.orderTransactionId === orderTransactionId)
      && orderRestaurantList.some((shop) => orderDishLists.some(({ restaurantId }) => restaurantId === shop.restaurantId))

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

  return {
    /** Remembers which orders there are, to know a new one from them. */
    async begin() {
      const orders = await ordersUnderWay()
      if (!wasSent) before = orders
    },
    async send(body: OrderSubmitPayload): Promise<Sent> {
      // What was sent before may have arrived after all.
      const late = wasSent ? await find(body, [0]) : undefined
      if (typeof late === 'object') return late

      wasSent = true
      const reply = await submit(body)
      if (reply.ok && reply.data?.orderTransactionId) return { taken: reply.data }
      track('order_faild', { ...reply })
      if (reply.ok || reply.reason === 'refused') return { refused: reply.message }
      return find(body, LOOKS)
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
