import { storeToRefs } from 'pinia'
import { computed, watch } from 'vue'
import { findPlace } from '@/app/findPlace'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import type { Outcome } from '@/components/list/useAsking'
import { usePagedList } from '@/components/list/usePagedList'
import { locale } from '@/locale'
import type { RankedRestaurant } from '../services'

/** Restaurants of the place where the user is, page by page. */
export function useRestaurantList(
  ask: (page: number) => Promise<Outcome<RankedRestaurant[]>>,
  after: () => Promise<unknown> = findPlace,
) {
  const { entries, renew, ...list } = usePagedList(ask, { after })

  const { city, countryCode, latitude, longitude } = storeToRefs(usePlace())
  const { userId } = storeToRefs(useSession())
  watch([city, countryCode, latitude, longitude, userId, locale], renew)

  return {
    ...list,
    /** Each once, though the services may have moved it to another page meanwhile. */
    restaurants: computed(() => [...new Map(entries.value.map((each) => [each.restaurantId, each])).values()]),
  }
}
