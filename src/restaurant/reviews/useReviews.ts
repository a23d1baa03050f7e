import { reactive } from 'vue'
import { useLoaded } from '@/components/useLoaded'
import { usePagedList } from '@/components/usePagedList'
import { locale } from '@/locale'
import { getRating, getReviews } from '../services'

const PAGE_SIZE = 10

/** How a restaurant is rated, and its reviews. The first ones come at once, more when the page asks for them. */
export function useReviews(restaurantId: number | string) {
  const asked = { restaurantId, locale: locale.value }
  const { data: rating } = useLoaded(() => getRating(asked))
  const { entries, state, loadMore, retry } = usePagedList({
    async load(pageNo) {
      const reply = await getReviews({ ...asked, pageNo, pageSize: PAGE_SIZE })
      return reply.ok ? reply.data?.commentList : undefined
    },
    isLast: ({ length }) => length < PAGE_SIZE,
  })
  void loadMore()
  return reactive({ restaurantId, rating, entries, state, loadMore, retry })
}

export type Reviews = ReturnType<typeof useReviews>
