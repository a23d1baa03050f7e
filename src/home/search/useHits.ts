import { computed, ref } from 'vue'
import { findPlace } from '@/app/findPlace'
import { mapReply } from '@/app/http'
import { track } from '@/app/reports'
import { useSession } from '@/app/session'
import { usePagedList } from '@/components/list/usePagedList'
import { locale } from '@/locale'
import { searchRestaurants, searchMall } from '@/restaurant/search/services'
import { hitsOf, type Hit } from './hits'

/** So many restaurants are a full page. */
const PAGE = 20
/** So many hits are drawn at once, however many have come. */
const SCREENFUL = 4

/** What a word finds in the city, or in the mall alone. */
export function useHits(keyword: string, onlyMall: boolean) {
  if (!onlyMall) track('search', { type: '首页', key: keyword })

  const { entries, state, loadMore, ...list } = usePagedList(async (page) => {
    const asked = { userId: useSession().userId, keyword }
    const reply = onlyMall
      ? await searchMall(asked)
      : await searchRestaurants({ ...asked, pageNum: page - 1, locale: locale.value })
    return mapReply(reply, (answer) => answer && hitsOf(answer))
  }, { after: findPlace, isLast: (page) => page.filter(({ isShop }) => !isShop).length < PAGE })

  /** The mall comes after the last restaurant. */
  const hits = computed(() => {
    const inMall = (hit: Hit) => Boolean(hit.isShop)
    const restaurants = entries.value.filter((hit) => !inMall(hit))
    return state.value === 'done' ? [...restaurants, ...entries.value.filter(inMall)] : restaurants
  })
  const drawn = ref(SCREENFUL)
  const isAllDrawn = computed(() => drawn.value >= hits.value.length)

  return {
    ...list,
    hits: computed(() => hits.value.slice(0, drawn.value)),
    state: computed(() => (isAllDrawn.value ? state.value : 'idle')),
    showMore() {
      if (isAllDrawn.value) void loadMore()
      drawn.value += SCREENFUL
    },
  }
}
