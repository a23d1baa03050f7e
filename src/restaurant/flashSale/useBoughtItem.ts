import { reactive, shallowRef, type Ref } from 'vue'
import { isFlashLine, type CartItem } from '@/app/carts'
import { useSession } from '@/app/session'
import { waitFor } from '@/app/waitFor'
import { ifSound } from '@/kit/device/storage'
import { keepForReload, usePage } from '@/kit/pages'
import { storefrontPage } from '../routes'
import { getBoughtItems, getLatestBoughtItem, type BoughtItem } from './services'

export interface ItemToRedeem {
  item: BoughtItem
  /** The user chose it on another page. */
  isChosen?: boolean
  /** The user has others that could be ordered instead. */
  hasOthers?: boolean
}

/** The id of the item in a link. Anybody can write a link, so the services say what it is and costs. */
const idIn = (text: string) =>
  ifSound<Pick<BoughtItem, 'id'>>(
    () => JSON.parse(text),
    ({ id }) => Number(id),
  )?.id

/**
 * What the user bought in a flash sale and can order at the restaurant: the item that the page was opened for, else the one
 * in the cart, else the latest one. It is looked for once per visit, so an item that the user removes from the cart stays
 * away.
 */
export function useBoughtItem(restaurantId: number, lines: Ref<CartItem[]>) {
  const {
    query: { seckill, seckItem = '' },
  } = usePage(storefrontPage)
  const toRedeem = shallowRef<ItemToRedeem>()
  const visit = reactive({ hasFoundItem: false })
  keepForReload(visit, Boolean)

  async function find(): Promise<ItemToRedeem | undefined> {
    await waitFor('session')
    const { isSignedIn, userId } = useSession()
    if (!isSignedIn) return
    const chosen = seckill === 'Y' ? idIn(seckItem) : undefined
    const inCart = lines.value.find(isFlashLine)?.seckillOrderId
    if (chosen || inCart) {
      const usable = await getBoughtItems({ userId, status: 1 })
      const usableItem = (id?: number) =>
        usable.ok ? usable.data.find((each) => each.id === Number(id) && each.shopId === restaurantId) : undefined
      const item = usableItem(chosen)
      if (item) return { item, isChosen: true }
      const kept = usableItem(inCart)
      if (kept) return { item: kept }
      // Nobody knows whether the one in the cart can still be used. The checkout asks again.
      if (inCart && !chosen && !usable.ok) return
    }
    const reply = await getLatestBoughtItem({ userId, shopId: restaurantId, seckillOrderId: chosen })
    const { data: item, multipleFlag } = (reply.ok && reply.data) || {}
    if (item?.id)
      return item.id === Number(chosen) ? { item, isChosen: true } : { item, hasOthers: multipleFlag === 'Y' }
  }

  if (!visit.hasFoundItem) {
    void find().then((found) => {
      toRedeem.value = found
      visit.hasFoundItem = Boolean(found)
    })
  }
  return toRedeem
}
