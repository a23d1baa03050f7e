/*
 * Loads the user's current orders, again on news and on return, and sorts them for the page. The
 * order just placed is handed over separately and only changes the ranking, so marking it needs no
 * new load.
 */
import { computed, ref, watch } from 'vue'
import { handOver } from '@/app/handOver'
import { onNews } from '@/app/news'
import { getCurrentOrders, isMeal, type OrderRecord } from '@/app/orders'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { locale, t } from '@/locale'
import { isPayable } from './orderModel'

/** The user's orders that are under way: first the one that was just placed, then those that wait for their money. */
export function useCurrentOrders() {
  const { userId } = useSession()
  const { data, state, lastTry, load } =
    useLoaded(() => getCurrentOrders({ userId, locale: locale.value }), { onReturn: true })
  onNews(load)
  watch(lastTry, (now) => { if (now === 'failed' && data.value) showToast(t('orders.failed')) })

  const placed = ref<string>()
  usePage().onShow(() => {
    const order = handOver.take('paidOrder')
    // Kept as text because `isPlaced` compares with `===`.
    placed.value = order && String(order.orderTransactionId)
  })
  const isPlaced = ({ orderTransactionId }: OrderRecord) => orderTransactionId === placed.value
  // Just placed weighs 2 and payable 1, so a placed order (2 or 3) beats one that is merely
  // payable (1). Equal ranks keep their loaded order, as the sort is stable.
  const rank = (order: OrderRecord) => 2 * Number(isPlaced(order)) + Number(isPayable(order))

  return {
    state, load, isPlaced,
    orders: computed(() => data.value?.filter(isMeal).toSorted((one, other) => rank(other) - rank(one))),
  }
}
