import { computed } from 'vue'
import { getCurrentOrders, knowEntry } from '@/app/orders'
import { useSession } from '@/app/session'
import { locale } from '@/locale'
import { useFollowed } from '../useFollowed'

/** The user's orders that are under way, and those that were until a moment ago. */
export function useCurrentOrders() {
  const { userId } = useSession()
  const { data, state, load } = useFollowed(() => getCurrentOrders({ userId, locale: locale.value }))
  return { orders: computed(() => data.value?.filter(knowEntry)), state, load }
}
