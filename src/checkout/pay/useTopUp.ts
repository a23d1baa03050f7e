import { computed, watch } from 'vue'
import { useSession } from '@/app/session'
import { getTopUpOffer, type TopUpOffer } from '@/app/wallet'
import type { Outcome } from '@/components/list/useAsking'
import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'
import { openAddress } from '@/kit/pages'

/** What invites to top up the wallet; nothing where that can't be done now. */
export function useTopUpOffer(options: LoadOptions<TopUpOffer> = {}) {
  const { data, load } = useLoaded(
    async (): Promise<Outcome<TopUpOffer>> => {
      const reply = await getTopUpOffer()
      return reply.ok || reply.reason !== 'refused' ? reply : { ok: true, data: { success: 'false' } }
    },
    { onReturn: true, ...options },
  )
  watch(() => useSession().userId, load)
  return computed(() => (data.value?.success === 'true' ? data.value : undefined))
}

/** Whether the wallet can be topped up from here, and the way to it. */
export function useTopUp() {
  const offer = useTopUpOffer()
  return {
    hasLink: computed(() => Boolean(offer.value?.path && offer.value.status)),
    banner: computed(() => offer.value?.path && offer.value.orderImg),
    topUp: () => openAddress(offer.value!.path!),
  }
}
