import { computed } from 'vue'
import type { Reply } from '@/app/services/http'
import { renewWhenOld } from '@/components/list/renewWhenOld'
import { usePagedList, type PagedOptions } from '@/components/list/usePagedList'
import { reloadForNewPlaceOrUser } from '../city'
import type { RankedRestaurant } from '../services'

/** Loads a page of restaurants. The first page is 1. */
export type AskForPage<Listed = RankedRestaurant> = (page: number) => Promise<Reply<Listed[]>>

/** Restaurants near the user, page by page. */
export function useRestaurantList<Listed extends RankedRestaurant>(
  ask: AskForPage<Listed>,
  { after = 'place', isLast }: Pick<PagedOptions<Listed>, 'after' | 'isLast'> = {},
) {
  const { entries, renew, ...list } = usePagedList(ask, { after, isLast })

  reloadForNewPlaceOrUser(renew)
  renewWhenOld(renew)

  return {
    ...list,
    /** Each restaurant once: the services may have moved it to another page meanwhile. */
    restaurants: computed(() => [...new Map(entries.value.map((each) => [each.restaurantId, each])).values()]),
  }
}
