import { getCurrentOrders, type Purchase } from '@/app/orders'
import { useSession } from '@/app/session'
import { locale } from '@/locale'

/** Lists say whether an order is paid, but not how. "WALLET_PAY" keeps a paid one from being paid again. */
export const payTypeOfListed = (isPaid: boolean) => (isPaid ? 'WALLET_PAY' : '')

/** The user's latest purchases of some kinds. */
export async function findPurchases(kinds: Purchase['orderType'][]) {
  const { userId } = useSession()
  const reply = await getCurrentOrders({ userId, locale: locale.value }, { inBackground: true })
  if (!reply.ok) return
  return reply.data
    .filter((order): order is Purchase => 'orderItemList' in order && kinds.includes(order.orderType))
    .map((order) => ({ ...order, payType: payTypeOfListed(order.payStatus === 1) }))
}
