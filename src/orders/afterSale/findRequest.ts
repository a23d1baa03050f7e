import { now } from '@/app/now'
import { usePlace } from '@/app/place'
import type { Reply } from '@/app/services/http'
import { timeUntil } from '@/app/time'
import { isUnderWay } from './detail'
import { getAfterSale, getAfterSaleDeadline } from './services'

export const canAskUntil = (deadline?: string) =>
  Boolean(deadline) && timeUntil(deadline!, now(), usePlace().countryCode) >= 0

/** Finds the request of an order that waits for an answer, and whether there can be another one. */
export async function findRequest(orderId: string): Promise<Reply<{ underWay?: number; canAsk: boolean }>> {
  const reply = await getAfterSaleDeadline({ orderId })
  if (!reply.ok) return reply
  const { aftersaleId, deadline } = reply.data
  const last = aftersaleId && (await getAfterSale({ aftersaleOrderId: String(aftersaleId) }))
  if (last && !last.ok) return last
  const underWay = last && isUnderWay(last.data) ? aftersaleId : undefined
  return { ...reply, data: { underWay, canAsk: !underWay && canAskUntil(deadline) } }
}
