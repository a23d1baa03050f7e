import { computed, ref, watch } from 'vue'
import { handOver } from '@/app/handOver'
import { onNews } from '@/app/news'
import { getCurrentOrders, knowEntry } from '@/app/orders'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { usePage } from '@/kit/pages'
import { locale, t } from '@/locale'

/** The user's orders that are under way. */
export function useCurrentOrders() {
  const { userId } = useSession()
  const { data, state, lastTry, load } =
    useLoaded(() => getCurrentOrders({ userId, locale: locale.value }), { onReturn: true })
  onNews(load)
  watch(lastTry, (now) => { if (now === 'failed' && data.value) showToast(t('orders.failed')) })

  const placed = ref<string>()
  usePage().onShow(() => {
    const order = handOver.take('paidOrder')
    placed.value = order && String(order.orderTransactionId)
  })

  return { state, load, placed, orders: computed(() => data.value?.filter(knowEntry)) }
}
