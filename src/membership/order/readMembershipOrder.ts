import {
  getCurrentOrders,
  getPastOrders,
  type MembershipOrder,
  type MembershipOrderDetail,
  type MembershipPrice,
  type OrderEntry,
  type PastEntry,
} from '@/app/orders'
import { usePlace } from '@/app/place'
import { currencyOf } from '@/app/place/currencyOf'
import { useSession } from '@/app/session'
import { locale } from '@/locale'

/** Finds the order's entry in the user's lists. Only there stand its card, its number and its time. */
export async function findInLists(id: string) {
  const user = { userId: useSession().userId, locale: locale.value }
  const lists = await Promise.all([
    getCurrentOrders(user, { inBackground: true }),
    getPastOrders({ ...user, pageNum: 0 }, { inBackground: true }),
  ])
  const data = lists
    .flatMap<OrderEntry | PastEntry>((list) => (list.ok ? list.data : []))
    .find((order): order is MembershipOrder => 'memberCardType' in order && order.orderTransactionId === id)
  return { ok: true, data } as const
}

/** Puts an order together from what the services say of it now, and from its entry in a list. */
export const readMembershipOrder = (price: MembershipPrice, listed?: MembershipOrder): MembershipOrderDetail => ({
  orderType: 'MEMBER_CARD',
  memberCardType: 'memberCard',
  orderSn: '',
  orderTime: '',
  ...listed,
  currencySign: currencyOf(usePlace()),
  ...price,
})
