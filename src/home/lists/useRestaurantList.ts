import { storeToRefs } from 'pinia'
import { computed, watch } from 'vue'
import { usePlace } from '@/app/place'
import { findPlace } from '@/app/place/findPlace'
import type { Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { usePagedList, type PagedOptions } from '@/components/list/usePagedList'
import { locale } from '@/locale'
import { listIn } from '../city'
import type { RankedRestaurant } from '../services'

/** Asks for a page of restaurants. The first one is 1. */
export type AskForPage<Listed = RankedRestaurant> = (page: number) => Promise<Reply<Listed[] | undefined>>

/** Restaurants of the place where the user is, page by page. */
export function useRestaurantList<Listed extends RankedRestaurant>(
  ask: AskForPage<Listed>,
  { after = findPlace, isLast }: Pick<PagedOptions<Listed>, 'after' | 'isLast'> = {},
) {
  const { entries, renew, ...list } = usePagedList(async (page) => listIn(await ask(page)), { after, isLast })

  const { city, countryCode, latitude, longitude } = storeToRefs(usePlace())
  const { userId } = storeToRefs(useSession())
  watch([city, countryCode, latitude, longitude, userId, locale], renew)

  return {
    ...list,
    /** Each once, though the services may have moved it to another page meanwhile. */
    restaurants: computed(() => [...new Map(entries.value.map((each) => [each.restaurantId, each])).values()]),
  }
}
