import { computed } from 'vue'
import { mapReply } from '@/app/services/http'
import { useLoaded } from '@/components/list/useLoaded'
import { usePagedList } from '@/components/list/usePagedList'
import { idle } from '@/kit/timing'
import { locale } from '@/locale'
import { getRating, getReviews } from '../services'

const PAGE_SIZE = 10

/** The rating and the reviews of a restaurant. They load after the menu, and page by page. */
export function useReviews(restaurantId: number | string) {
  const ofRestaurant = { restaurantId, locale: locale.value }
  const { data } = useLoaded(() => getRating(ofRestaurant), { after: idle, isExtra: true })
  /** Restaurants that nobody has rated yet have a 0 there. */
  const rating = computed(() => (Number(data.value?.rating) > 0 ? data.value : undefined))
  const { entries, state, loadMore, retry } = usePagedList(
    async (pageNo) => {
      const reply = await getReviews({ ...ofRestaurant, pageNo, pageSize: PAGE_SIZE })
      return mapReply(reply, (data) => data?.commentList ?? [])
    },
    { after: idle, isLast: ({ length }) => length < PAGE_SIZE },
  )
  return { rating, reviews: entries, state, loadMore, retry }
}
