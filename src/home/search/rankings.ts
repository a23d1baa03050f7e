import { reactive } from 'vue'
import { findPlace } from '@/app/place/findPlace'
import { useLoaded } from '@/components/list/useLoaded'
import { open } from '@/kit/pages'
import { t } from '@/locale'
import { findRestaurants } from '../city'
import { sortedBy } from '../lists/sorts'
import { mustTryTitle } from '../mustTryTitle'
import { allRestaurantsPage, mustTryPage, themedRestaurantsPage } from '../routes'
import type { Wanted } from '../services'

interface Ranking {
  look: 'nearby' | 'hot' | 'new'
  title(): string
  wanted: Wanted
  showMore(): void
}

const rankings: Ranking[] = [
  {
    look: 'nearby',
    title: () => t('rest.page.near'),
    wanted: { in3Kilometre: 'Y', sortCondition: sortedBy('nearestDistance') },
    showMore: () => open(allRestaurantsPage, { near: 1 }),
  },
  {
    look: 'hot',
    title: () => mustTryTitle() || t('index.resPopular'),
    wanted: { recommendRestaurant: 'Y' },
    showMore: () => open(mustTryPage),
  },
  {
    look: 'new',
    title: () => t('rest.page.news'),
    wanted: { category: 'newRestaurant', sortCondition: { lowestOrderStartAmount: false } },
    showMore: () => open(themedRestaurantsPage, { category: 'newRestaurant', icon: t('rest.page.news') }),
  },
]

/** The restaurants that a hungry person may look at first. */
export const useRankings = () =>
  rankings.map(({ wanted, ...ranking }) =>
    reactive({
      ...ranking,
      ...useLoaded(() => findRestaurants({ ...wanted, pageSize: 10 }), { after: findPlace }),
    }),
  )
