import { usePlace } from '@/app/place'
import { optional } from '@/app/services/answers'
import type { Reply } from '@/app/services/http'
import { timeUntil } from '@/app/time/clock'
import { now } from '@/app/time/now'
import { isOpenRequest } from './requestModel'
import { getAfterSale, getAfterSaleDeadline } from './services'

export const isBeforeDeadline = (deadline?: string) =>
  Boolean(deadline) && timeUntil(deadline!, now(), usePlace().countryCode) >= 0

/**
 * Finds the request of an order that waits for an answer. Without one, says whether the user can still make a request. If the
 * services don't tell, the user can, and they decide about it when it comes.
 */
export const findOpenRequest = optional(findRequest, { canRequest: true })

async function findRequest(orderId: string): Promise<Reply<{ openRequestId?: number; canRequest: boolean }>> {
  const reply = await getAfterSaleDeadline({ orderId })
  if (!reply.ok) return reply
  const { aftersaleId, deadline } = reply.data
  const latest = aftersaleId && (await getAfterSale({ aftersaleOrderId: String(aftersaleId) }))
  if (latest && !latest.ok) return latest
  const openRequestId = latest && isOpenRequest(latest.data) ? aftersaleId : undefined
  return { ...reply, data: { openRequestId, canRequest: !openRequestId && isBeforeDeadline(deadline) } }
}
