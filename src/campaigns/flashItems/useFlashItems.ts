import { computed, ref } from 'vue'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import { useSession } from '@/app/session'
import { now } from '@/app/time/now'
import { useLiveData } from '@/orders/useLiveData'
import { countryOfShop } from '@/restaurant/countryOfShop'
import { itemState, type ItemState } from '@/restaurant/flashSale/itemState'
import { getBoughtItems, type BoughtItem } from '@/restaurant/flashSale/services'

/** A bought item, and what became of it. */
export interface ListedItem {
  item: BoughtItem
  state: ItemState
  /** How many can still be used. Once none can, how many there were. */
  count: number
  currency: string
}

/** The user's items, each with the country of its shop. */
async function getItems() {
  const reply = await getBoughtItems({ userId: useSession().userId })
  if (!reply.ok) return reply
  const data = reply.data.map(async (item) => {
    const country = await countryOfShop(item.shopId)
    return { item, countryCode: country.ok ? country.data : undefined }
  })
  return { ...reply, data: await Promise.all(data) }
}

function listedItem(item: BoughtItem, countryCode: string): ListedItem {
  const state = itemState(item, now(), countryCode)
  const { dishCount, usedCount } = item
  return {
    item,
    state,
    count: state === 'usable' ? dishCount - usedCount : dishCount,
    currency: currencyOf({ countryCode }),
  }
}

const filters = [
  { name: 'extra.all', only: undefined },
  { name: 'extra.unUse', only: 'usable' },
  { name: 'extra.used', only: 'used' },
  { name: 'extra.expired', only: 'expired' },
] as const

/** What the user has bought in flash sales. It is up to date as soon as a shop has taken the code of an item. */
export function useFlashItems() {
  const place = usePlace()
  const { data, state, load } = useLiveData(getItems, { after: 'signIn' })
  const items = computed(() =>
    (data.value ?? []).map(({ item, countryCode = place.countryCode }) => listedItem(item, countryCode)),
  )

  const tab = ref(0)
  const tabs = computed(() =>
    filters.map(({ name, only }) => {
      const listed = items.value.filter(({ state }) => !only || state === only)
      return { name, items: listed, count: listed.reduce((sum, { count }) => sum + count, 0) }
    }),
  )
  return { tabs, tab, shown: computed(() => tabs.value[tab.value]!.items), state, load }
}
