import { computed } from 'vue'
import { findOwnGroup } from '@/app/orders/ownGroup'
import { usePlace } from '@/app/place'
import { useSystemConfig } from '@/app/services/systemConfig'
import type { Outcome } from '@/components/list/outcome'
import { useCityData, useHomePart } from '../city'
import { getOrderingWays, type OrderingWays } from './services'

/** The kinds of shared orders in the city, and the open group order that the user is in. */
export function useOrderingTogether() {
  const place = usePlace()
  const config = useSystemConfig()

  const { data: ways } = useCityData(
    'ways',
    async (): Promise<Outcome<OrderingWays>> => {
      const reply = await getOrderingWays()
      if (reply.ok) return { ok: true, data: reply.data ?? {} }
      // Services without this endpoint only have group orders.
      if (reply.status === 404) return { ok: true, data: { group: true } }
      return reply.reason === 'refused' ? { ok: true, data: {} } : reply
    },
    Boolean,
    { isExtra: true },
  )

  const { data: own } = useHomePart(
    async () => {
      const group = config.activeGroupWidget.includes(place.city) ? await findOwnGroup() : undefined
      return { ok: true, data: { group } }
    },
    { onReturn: true, isExtra: true },
  )

  return { ways: computed(() => ways.value ?? {}), group: computed(() => own.value?.group) }
}
