import { getCurrentOrders, type Purchase } from '@/app/orders'
import { useSession } from '@/app/session'
import { locale } from '@/locale'

/** The user's latest purchases of some kinds, and whether they are paid. */
export async function findPurchases(kinds: Purchase['orderType'][]) {
  const { userId } = useSession()
  const reply = await getCurrentOrders({ userId, locale: locale.value }, { silent: true })
  if (!reply.ok) return
  return (reply.data ?? [])
    .filter((order): order is Purchase => 'orderItemList' in order && kinds.includes(order.orderType))
    .map((order) => ({ ...order, payType: order.payStatus === 1 ? 'WALLET_PAY' : '' }))
}
