import { computed, reactive, toRefs, watch } from 'vue'
import { usePlace } from '@/app/place'
import { findNamedPlace, type NamedPlace } from '@/app/place/findNamedPlace'
import { mapReply } from '@/app/services/http'
import { renewWhenOld } from '@/components/list/renewWhenOld'
import { useLoaded } from '@/components/list/useLoaded'
import { usePagedList } from '@/components/list/usePagedList'
import { reloadForNewPlaceOrUser } from '@/home/city'
import { cityStorageKey } from '@/home/names'
import { eachHas } from '@/kit/device/storage'
import { keepForReload, usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { getMallCards, getMallCategories, type MallCard } from './services'

const PAGE_SIZE = 10

/** The mall's categories, and the cards of the chosen one. Both are kept on the device, so that the tab opens at once. */
export function useMallHome() {
  const after = findNamedPlace(usePage<NamedPlace>().query)
  const place = usePlace()
  const keyOf = (name: string) => cityStorageKey(name, place.cityKey)

  /** Until the user picks a category, the first one is marked, and cards of the whole mall are shown. */
  const choice = reactive({ index: 0, categoryId: '' as number | '' })
  const startAgain = () => Object.assign(choice, { index: 0, categoryId: '' })
  keepForReload(choice, ({ index }) => Number.isInteger(index))

  const categories = useLoaded(getMallCategories, {
    after,
    kept: { as: () => keyOf('mallcategories'), isSound: eachHas('categoryId', 'categoryName') },
  })
  const cards = usePagedList<MallCard>(
    async (pageNo) => {
      const { categoryId } = choice
      const reply = await getMallCards({ locale: locale.value, categoryId, pageNo, pageSize: PAGE_SIZE })
      return mapReply(reply, (data) => data?.shopList ?? [])
    },
    { after, kept: { as: () => keyOf(`mallcards${choice.categoryId}`), isSound: eachHas('shopName') } },
  )

  function renew() {
    void categories.load()
    void cards.renew()
  }
  reloadForNewPlaceOrUser(renew)
  renewWhenOld(renew)
  watch(() => place.countryCode, startAgain)

  return {
    ...toRefs(choice),
    categories: computed(() => categories.data.value ?? []),
    categoriesState: categories.state,
    loadCategories: categories.load,
    cards,
    choose(index: number) {
      Object.assign(choice, { index, categoryId: categories.data.value![index]!.categoryId })
    },
    startAgain,
    retry() {
      if (categories.state.value === 'failed') void categories.load()
      void cards.retry()
    },
  }
}
