import { computed, watch } from 'vue'
import { onNews } from '@/app/news'
import { getCurrentOrders, knowEntry } from '@/app/orders'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { locale, t } from '@/locale'

/** The user's orders that are under way, and those that were until a moment ago. */
export function useCurrentOrders() {
  const { userId } = useSession()
  const { data, state, lastTry, load } =
    useLoaded(() => getCurrentOrders({ userId, locale: locale.value }), { onReturn: true })
  onNews(load)
  watch(lastTry, (now) => { if (now === 'failed' && data.value) showToast(t('orders.failed')) })

  return { orders: computed(() => data.value?.filter(knowEntry)), state, load }
}
