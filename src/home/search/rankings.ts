/*
 * Builds the lists of ten restaurants offered before a search, each with a title, criteria for the
 * services and a page that shows more. `useRankings` keeps the criteria for the request and merges
 * the loading state with the title and link into one reactive object per list.
 */
import { reactive } from 'vue'
import { useLoaded } from '@/components/list/useLoaded'
import { open } from '@/kit/pages'
import { t } from '@/locale'
import { findRestaurants } from '../city'
import { sortedBy } from '../lists/sorts'
import { mustTryTitle } from '../mustTryTitle'
import { allRestaurantsPage, mustTryPage, themedRestaurantsPage } from '../routes'
import type { RestaurantCriteria } from '../services'

interface Ranking {
  title(): string
  criteria: RestaurantCriteria
  showMore(): void
}

const rankings: Ranking[] = [
  {
    // The titles are functions, so the words are looked up when a title is asked for and not once
    // when the module loads.
    title: () => t('rest.page.near'),
    criteria: { in3Kilometre: 'Y', sortCondition: sortedBy('nearestDistance') },
    showMore: () => open(allRestaurantsPage, { near: 1 }),
  },
  {
    // With `||`, an empty title also falls back to the general one.
    title: () => mustTryTitle() || t('index.resPopular'),
    criteria: { recommendRestaurant: 'Y' },
    showMore: () => open(mustTryPage),
  },
  {
    title: () => t('rest.page.news'),
    criteria: { category: 'newRestaurant', sortCondition: { lowestOrderStartAmount: false } },
    showMore: () => open(themedRestaurantsPage, { category: 'newRestaurant', icon: t('rest.page.news') }),
  },
]

/** The rankings that are shown until the user searches. */
export const useRankings = () =>
  rankings.map(({ criteria, ...ranking }) =>
    reactive({
      ...ranking,
      ...useLoaded(() => findRestaurants({ ...criteria, pageSize: 10 }), { after: 'place' }),
    }),
  )
