import { computed, watch } from 'vue'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { getTopUpEntrance, type TopUpEntrance } from '@/app/wallet'
import type { Outcome } from '@/components/list/outcome'
import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'
import { lacksPlace } from '@/components/list/useNewestAnswer'
import { openAddress } from '@/kit/pages'

interface EntranceOptions extends LoadOptions<TopUpEntrance> {
  /** Where the wallet is topped up, if that isn't where the user is. */
  countryCode?: string
}

/** The way to the page for topping up the wallet; nothing if the wallet can't be topped up now. */
export function useTopUpEntrance({ countryCode, ...options }: EntranceOptions = {}) {
  const { data, state, load } = useLoaded(
    async (): Promise<Outcome<TopUpEntrance>> => {
      // Without a country, nobody knows the wallet's currency.
      if (!countryCode && lacksPlace(options.after)) return { ok: false }
      const reply = await getTopUpEntrance({}, { countryCode })
      return reply.reason === 'refused' ? { ok: true, data: { success: 'false' } } : reply
    },
    { onReturn: true, ...options },
  )
  watch(() => [useSession().userId, usePlace().countryCode], load)
  return { entrance: computed(() => (data.value?.success === 'true' ? data.value : undefined)), state, load }
}

/** Lets the user top up the wallet from another page. */
export function useTopUp() {
  const { entrance } = useTopUpEntrance()
  return {
    hasLink: computed(() => Boolean(entrance.value?.path && entrance.value.status)),
    banner: computed(() => entrance.value?.path && entrance.value.orderImg),
    topUp: () => openAddress(entrance.value!.path!),
  }
}
