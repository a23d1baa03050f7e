import { computed, shallowRef } from 'vue'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { useSystemConfig } from '@/app/systemConfig'
import { usePage } from '@/kit/pages'
import { onRound, useCityData } from '../city'
import { getOrderingWays, getOwnGroup, type OwnGroup } from '../services'

/** The ways in which the city can order together, and the open group order that the user is in. */
export function useOrderingTogether() {
  const place = usePlace()
  const config = useSystemConfig()

  const { data: ways } = useCityData('ways', async () => {
    const reply = await getOrderingWays()
    if (reply.ok) return reply.data ?? {}
    // Services that don't know the question have group orders only.
    if (reply.reason === 'failed') return reply.code === '404' ? { group: true } : undefined
    return {}
  })

  const group = shallowRef<OwnGroup>()
  async function findGroup() {
    if (!config.activeGroupWidget.includes(place.city)) return
    const reply = await getOwnGroup({ userId: useSession().userId })
    group.value = reply.ok && reply.data?.inviteUserId ? reply.data : undefined
  }
  onRound(findGroup)
  usePage().onShow(({ first }) => { if (!first) void findGroup() })

  return { ways: computed(() => ways.value ?? {}), group }
}
