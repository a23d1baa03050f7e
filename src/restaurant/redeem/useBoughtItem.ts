import { reactive, shallowRef } from 'vue'
import { useSession, whenReady } from '@/app/session'
import { ifSound } from '@/kit/device/storage'
import { keepForReload, usePage } from '@/kit/pages'
import { storefrontPage } from '../routes'
import { getBoughtSeckill, type BoughtItem } from '../services'

export interface Redeemed {
  item: BoughtItem
  /** The user came to order it. */
  isWanted?: boolean
  /** He has others that he could order instead. */
  hasOthers?: boolean
}

/** What a link says that the user bought. The services look into it when he orders. */
const itemIn = (text: string, restaurantId: number) =>
  ifSound<BoughtItem>(
    () => JSON.parse(text),
    (item) =>
      Number(item.shopId) === restaurantId
      && [item.id, item.productId, item.seckillPrice].every(Number)
      && item.productName,
  )

/**
 * What the user bought in a flash sale and can order at the restaurant: what the page was opened for, else the latest.
 * It comes once: what he takes out of his cart stays out.
 */
export function useBoughtItem(restaurantId: number) {
  const {
    query: { seckill, seckItem = '' },
  } = usePage(storefrontPage)
  const redeemed = shallowRef<Redeemed>()
  const visit = reactive({ isOver: false })
  keepForReload(visit, Boolean)

  async function find(): Promise<Redeemed | undefined> {
    const item = seckill === 'Y' ? itemIn(seckItem, restaurantId) : undefined
    if (item) return { item, isWanted: true }
    await whenReady()
    const { isSignedIn, userId } = useSession()
    const reply = isSignedIn ? await getBoughtSeckill({ userId, shopId: restaurantId }) : undefined
    const { data: latest, multipleFlag } = (reply?.ok && reply.data) || {}
    return latest?.id ? { item: latest, hasOthers: multipleFlag === 'Y' } : undefined
  }

  if (!visit.isOver) {
    void find().then((found) => {
      redeemed.value = found
      visit.isOver = Boolean(found)
    })
  }
  return redeemed
}
