/*
 * Loads the user's current orders as live data and hands them out filtered, beside the load state
 * and a way to load again.
 */
import { computed } from 'vue'
import { getCurrentOrders, classify } from '@/app/orders'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { waitFor } from '@/app/waitFor'
import { locale } from '@/locale'
import { useLiveData } from '../useLiveData'

export function useCurrentOrders() {
  const { userId } = useSession()
  const { data, state, load } = useLiveData(() => getCurrentOrders({ userId, locale: locale.value }))
  // Some orders name no currency, and have that of the place.
  if (!usePlace().countryCode) void waitFor('place')
  // Before any data has arrived, orders is undefined, not an empty list.
  return { orders: computed(() => data.value?.filter(classify)), state, load }
}
