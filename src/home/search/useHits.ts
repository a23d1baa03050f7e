/*
 * Loads the hits for a word page by page, from the city's search or from the mall alone. Each
 * reply goes through `hitsOf` into the paged list, and a computed list then puts the shops in
 * their place.
 */
import { computed } from 'vue'
import { track } from '@/app/reports'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import { locale } from '@/locale'
import { searchRestaurants, searchMall } from '@/restaurant/search/services'
import { useRestaurantList } from '../lists/useRestaurantList'
import { hitsOf, type Hit } from './hits'

/** The number of restaurants on a full page. */
const PAGE_SIZE = 20

/** Searches the city, or only the mall. */
export function useHits(keyword: string, onlyMall: boolean) {
  if (!onlyMall) track('search', { type: '首页', key: keyword })

  // Only restaurants count towards a full page: 20 entries with 2 shops among them hold 18
  // restaurants, so that page is the last. A page of nothing but shops counts 0 and ends the list
  // at once.
  const {
    restaurants: found,
    state,
    ...list
  } = useRestaurantList<Hit>(
    async (page) => {
      const question = { userId: useSession().userId, keyword }
      // The city's search gets the list's page number less one, so page 1 asks for `pageNum` 0.
      // The mall gets no page number.
      const reply = onlyMall
        ? await searchMall(question)
        : await searchRestaurants({ ...question, pageNum: page - 1, locale: locale.value })
      return mapReply(reply, hitsOf)
    },
    { isLast: (page) => page.filter(({ isShop }) => !isShop).length < PAGE_SIZE },
  )

  /** The mall's shops come after the last restaurant. */
  const hits = computed(() => {
    // Shops are held back until the list is done, or restaurants of later pages would appear below
    // them.
    const restaurants = found.value.filter(({ isShop }) => !isShop)
    return state.value === 'done' ? [...restaurants, ...found.value.filter(({ isShop }) => isShop)] : restaurants
  })

  return { ...list, hits, state }
}
