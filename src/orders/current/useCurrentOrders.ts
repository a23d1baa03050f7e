import { computed } from 'vue'
import { onNews } from '@/app/news'
import { getCurrentOrders, knowEntry } from '@/app/orders'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import { locale } from '@/locale'
import { tellWhenStale } from '../tellWhenStale'

/** The user's orders that are under way, and those that were until a moment ago. */
export function useCurrentOrders() {
  const { userId } = useSession()
  const loaded = useLoaded(() => getCurrentOrders({ userId, locale: locale.value }), { onReturn: true })
  const { data, state, load } = loaded
  onNews(load)
  tellWhenStale(loaded)

  return { orders: computed(() => data.value?.filter(knowEntry)), state, load }
}
