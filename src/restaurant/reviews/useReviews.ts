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
  const { data: rating } = useLoaded(() => getRating(ofRestaurant), { after: idle })
  const { entries, state, loadMore, retry } = usePagedList(
    async (pageNo) => {
      const reply = await getReviews({ ...ofRestaurant, pageNo, pageSize: PAGE_SIZE })
      return mapReply(reply, (data) => data?.commentList ?? [])
    },
    { after: idle, isLast: ({ length }) => length < PAGE_SIZE },
  )
  return { rating, reviews: entries, state, loadMore, retry }
}
