import { computed } from 'vue'
import { getCurrentOrders, classify } from '@/app/orders'
import { useSession } from '@/app/session'
import { locale } from '@/locale'
import { useLiveData } from '../useLiveData'

export function useCurrentOrders() {
  const { userId } = useSession()
  const { data, state, load } = useLiveData(() => getCurrentOrders({ userId, locale: locale.value }))
  return { orders: computed(() => data.value?.filter(classify)), state, load }
}
