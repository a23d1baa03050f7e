import { storeToRefs } from 'pinia'
import { computed, ref, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { findPlace } from '@/app/findPlace'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { usePagedList } from '@/components/list/usePagedList'
import { locale } from '@/locale'
import { listIn } from '../city'
import { listRestaurants, type Wanted } from '../services'

/** The restaurants that are wanted, page by page. */
export function useRestaurantList(wanted: MaybeRefOrGetter<Wanted>, after: () => Promise<unknown> = findPlace) {
  const place = usePlace()
  const session = useSession()

  const { entries, state, load, loadMore, renew, retry } = usePagedList(async (page) => listIn(await listRestaurants({
    ...toValue(wanted), userId: session.userId, countryCode: place.countryCode, locale: locale.value, pageNum: page - 1,
  })), { after })

  /** What is there was wanted before. */
  const isOld = ref(false)
  watch(() => JSON.stringify(toValue(wanted)), async () => {
    isOld.value = true
    await load()
    isOld.value = state.value === 'failed'
  })

  const { city, countryCode, latitude, longitude } = storeToRefs(place)
  watch([city, countryCode, latitude, longitude, () => session.userId, locale], renew)

  return {
    /** Each once, though the services may have moved it to another page meanwhile. */
    restaurants: computed(() => [...new Map(entries.value.map((each) => [each.restaurantId, each])).values()]),
    state, isOld, load, loadMore, retry,
  }
}
