import { computed, shallowRef } from 'vue'
import { usePlace } from '@/app/place'
import { useSession } from '@/app/session'
import { usePagedList } from '@/components/list/usePagedList'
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

/** What sells best in the city: the first dishes at once, as at the last visit, and more at their end. */
export function usePopularDishes() {
  /** Of this round. What is still on its way to an earlier one reaches nobody. */
  const list = shallowRef<ReturnType<typeof listDishes>>()

  const { data: first } = useCityData('topdishs', async () => {
    const { entries, loadMore, state } = list.value = listDishes()
    await loadMore()
    return state.value === 'failed' ? undefined : entries.value
  })

  return {
    dishes: computed(() => (list.value?.entries.value.length ? list.value.entries.value : first.value ?? [])),
    state: computed(() => list.value?.state.value ?? 'loading'),
    loadMore: () => list.value?.loadMore(),
    retry: () => list.value?.retry(),
  }
}
