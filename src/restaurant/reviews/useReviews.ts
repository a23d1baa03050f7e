import { useLoaded } from '@/components/list/useLoaded'
import { usePagedList } from '@/components/list/usePagedList'
import { idle } from '@/kit/timing'
import { locale } from '@/locale'
import { getRating, getReviews } from '../services'

const PAGE_SIZE = 10

/** How a restaurant is rated, and its reviews. The first ones come at once, more when the reader gets to their end. */
export function useReviews(restaurantId: number | string) {
  const asked = { restaurantId, locale: locale.value }
  // The menu goes first.
  const turn = idle()
  const { data: rating } = useLoaded(() => getRating(asked), { after: () => turn })
  const { entries, state, loadMore, retry } = usePagedList({
    async load(pageNo) {
      const reply = await getReviews({ ...asked, pageNo, pageSize: PAGE_SIZE })
      return reply.ok ? reply.data?.commentList ?? [] : undefined
    },
    isLast: ({ length }) => length < PAGE_SIZE,
  })
  void turn.then(loadMore)
  return { rating, reviews: entries, state, loadMore, retry }
}
