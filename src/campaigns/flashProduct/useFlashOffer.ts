import { computed } from 'vue'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import { useSeconds } from '@/app/time/useSeconds'
import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'
import { offerState, saleState, type OfferState } from '@/restaurant/flashSale/offer'
import { getOffer, type DetailedOffer, type WhichOffer } from './services'

/** An offer of a flash sale as the services know it, whatever a link says of it, and whether it can be bought now. */
export function useFlashOffer(which: WhichOffer, options: LoadOptions<DetailedOffer>) {
  const place = usePlace()
  const loaded = useLoaded((): ReturnType<typeof getOffer> => getOffer(which, loaded.data.value), {
    onReturn: true,
    ...options,
  })
  const { data: offer, state, refusal, load } = loaded
  const countryCode = computed(() => offer.value?.countryCode || place.countryCode)

  const present = useSeconds()
  const sale = computed((): OfferState | undefined => {
    if (!offer.value) return
    const { startTime, endTime } = offer.value
    // What isn't in any sale now was in an earlier one.
    const isTimed = startTime && endTime
    return offerState(
      offer.value,
      isTimed ? saleState({ startTime, endTime }, present.value, countryCode.value) : 'ended',
    )
  })

  return {
    offer,
    sale,
    countryCode,
    currency: computed(() => currencyOf({ countryCode: countryCode.value })),
    state,
    refusal,
    load,
  }
}
