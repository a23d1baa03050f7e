import { computed, reactive } from 'vue'
import type { MemberCardType } from '@/app/memberCards'
import { usePlace } from '@/app/place'
import { mapReply } from '@/app/services/http'
import { usePagedList } from '@/components/list/usePagedList'
import { getDeals, searchDeals, type DealSearch, type DealSorting } from './services'

export const PAGE_SIZE = 30

type Page = Pick<DealSearch, 'pageNo' | 'pageSize'>

interface Criteria {
  name: string
  labels: string[]
  /** Missing until the user chooses one. */
  sort?: { by: keyof DealSorting; order: 'asc' | 'desc' }
}

/**
 * The deals for members, page by page, as the user searches, filters and sorts them. `onCount` learns how many there are in
 * all.
 */
export function useDeals(cardType: () => MemberCardType, onCount: (deals: number | undefined) => void) {
  const criteria = reactive<Criteria>({ name: '', labels: [] })
  /** Without a choice, the most popular deals come first. */
  const sort = computed(() => criteria.sort ?? { by: 'sortByActivity', order: 'desc' })

  async function askForAll(page: Page) {
    const reply = await getDeals({ ...page, memberCardType: cardType() })
    if (reply.ok) onCount(reply.data?.dineInDiscountCount)
    return reply
  }

  function search(page: Page) {
    const { name, labels, sort } = criteria
    const { latitude, longitude } = usePlace()
    return searchDeals({
      ...page,
      cardType: cardType(),
      name,
      labels,
      ...(sort && { sortByActivity: '', sortByDistance: '', [sort.by]: sort.order }),
      userLat: latitude,
      userLng: longitude,
    })
  }

  async function askForPage(pageNo: number) {
    const { name, labels, sort } = criteria
    const ask = name || labels.length || sort ? search : askForAll
    return mapReply(await ask({ pageNo, pageSize: PAGE_SIZE }), (data) => data?.dineInDiscountVoucherList ?? [])
  }

  return {
    criteria,
    sort,
    /** The second tap on the same one turns the order round. */
    sortBy(by: keyof DealSorting) {
      const isBestFirst = sort.value.by === by && sort.value.order === 'desc'
      criteria.sort = { by, order: isBestFirst ? 'asc' : 'desc' }
    },
    ...usePagedList(askForPage, { after: 'place', isLast: ({ length }) => length < PAGE_SIZE }),
  }
}
