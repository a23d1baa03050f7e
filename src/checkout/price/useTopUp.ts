import { computed } from 'vue'
import { useLoaded } from '@/components/list/useLoaded'
import { openAddress } from '@/kit/pages'
import { getTopUpOffer } from '../extras/services'

/** Whether the wallet can be topped up here, and the way to it. */
export function useTopUp() {
  const { data } = useLoaded(() => getTopUpOffer({}), { onReturn: true })
  const offer = computed(() => (data.value?.success === 'true' && data.value.path ? data.value : undefined))
  return {
    hasLink: computed(() => Boolean(offer.value?.status)),
    banner: computed(() => offer.value?.orderImg),
    topUp: () => openAddress(offer.value!.path!),
  }
}
