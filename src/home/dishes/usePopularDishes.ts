import { computed, shallowRef } from 'vue'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { usePagedList } from '@/components/list/usePagedList'
import { usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { useCityData } from '../city'
import { getHotDishes, type HotDish } from '../services'

function listDishes() {
  const { countryCode } = usePlace()
  const { userId } = useSession()
  /** The service says once where the dishes that can be had now end, and wants to hear it with every further page. */
  let inBusinessEndPageNo = 0

  return usePagedList<HotDish>({
    async load(page) {
      const reply = await getHotDishes({
        userId, countryCode, inBusinessEndPageNo, pageNum: page - 1, locale: locale.value,
      })
      if (!reply.ok) return undefined
      inBusinessEndPageNo = reply.data?.inBusinessEndPageNo || inBusinessEndPageNo
      return reply.data?.dishList ?? []
    },
  })
}

/** What sells best in the city: the first dishes at once, as at the last visit, and more whenever the page ends. */
export function usePopularDishes() {
  /** Of this round. What is still on its way to an earlier one reaches nobody. */
  const list = shallowRef<ReturnType<typeof listDishes>>()

  const { data: first } = useCityData('topdishs', async () => {
    const { entries, loadMore, state } = list.value = listDishes()
    await loadMore()
    return state.value === 'failed' ? undefined : entries.value
  })

  usePage().onReachBottom(async () => {
    if (!list.value) return
    const { entries, loadMore } = list.value
    // The dishes of the last visit may end before this visit's first page is there.
    if (!entries.value.length) await loadMore()
    await loadMore()
  })

  return {
    dishes: computed(() => (list.value?.entries.value.length ? list.value.entries.value : first.value ?? [])),
    state: computed(() => list.value?.state.value ?? 'loading'),
    retry: () => list.value?.retry(),
  }
}
