import { reactive, shallowRef } from 'vue'
import { useSession, whenReady } from '@/app/session'
import { ifSound } from '@/kit/device/storage'
import { keepForReload, usePage } from '@/kit/pages'
import { storefrontPage } from '../routes'
import { getLatestBoughtItem, type BoughtItem } from './services'

export interface ItemToRedeem {
  item: BoughtItem
  /** The user chose it on another page. */
  isChosen?: boolean
  /** The user has others that could be ordered instead. */
  hasOthers?: boolean
}

/** The item in a link. The services check it when it is ordered. */
const itemIn = (text: string, restaurantId: number) =>
  ifSound<BoughtItem>(
    () => JSON.parse(text),
    (item) =>
      Number(item.shopId) === restaurantId
      && [item.id, item.productId, item.seckillPrice].every(Number)
      && item.productName,
  )

/**
 * What the user bought in a flash sale and can order at the restaurant: the item that the page was opened for, else the
 * latest one. It is looked for once per visit, so an item that the user removes from the cart stays away.
 */
export function useBoughtItem(restaurantId: number) {
  const {
    query: { seckill, seckItem = '' },
  } = usePage(storefrontPage)
  const toRedeem = shallowRef<ItemToRedeem>()
  const visit = reactive({ hasFoundItem: false })
  keepForReload(visit, Boolean)

  async function find(): Promise<ItemToRedeem | undefined> {
    const item = seckill === 'Y' ? itemIn(seckItem, restaurantId) : undefined
    if (item) return { item, isChosen: true }
    await whenReady()
    const { isSignedIn, userId } = useSession()
    const reply = isSignedIn ? await getLatestBoughtItem({ userId, shopId: restaurantId }) : undefined
    const { data: latest, multipleFlag } = (reply?.ok && reply.data) || {}
    return latest?.id ? { item: latest, hasOthers: multipleFlag === 'Y' } : undefined
  }

  if (!visit.hasFoundItem) {
    void find().then((found) => {
      toRedeem.value = found
      visit.hasFoundItem = Boolean(found)
    })
  }
  return toRedeem
}
