import { computed, shallowRef, watch } from 'vue'
import { findOwnGroup, type OwnGroup } from '@/app/ownGroup'
import { usePlace } from '@/app/place'
import { useSystemConfig } from '@/app/systemConfig'
import { usePage } from '@/kit/pages'
import { onRound, useCityData } from '../city'
import { getOrderingWays } from '../services'

/** The ways in which the city can order together, and the open group order that the user is in. */
export function useOrderingTogether() {
  const place = usePlace()
  const config = useSystemConfig()

  const { data: ways } = useCityData('ways', async () => {
    const reply = await getOrderingWays()
    if (reply.ok) return reply.data ?? {}
    // Services that don't know the question have group orders only.
    if (reply.reason === 'failed') return reply.status === 404 ? { group: true } : undefined
    return {}
  })

  const group = shallowRef<OwnGroup>()
  async function findGroup() {
    if (config.activeGroupWidget.includes(place.city)) group.value = await findOwnGroup()
  }
  onRound(findGroup)
  watch(usePage().shown, (shown) => { if (shown) void findGroup() })

  return { ways: computed(() => ways.value ?? {}), group }
}
