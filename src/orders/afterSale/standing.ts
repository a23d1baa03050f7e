import { now } from '@/app/now'
import { usePlace } from '@/app/place'
import type { Reply } from '@/app/services/http'
import { timeUntil } from '@/app/time'
import { getAfterSale, getAfterSaleDeadline, type AfterSale } from './services'

/** Staff hasn't answered yet. */
export const isUnderWay = ({ aftersaleStatus }: AfterSale) => aftersaleStatus < 3

export const canAskUntil = (deadline?: string) =>
  Boolean(deadline) && timeUntil(deadline!, now(), usePlace().countryCode) >= 0

export interface Standing {
  /** The request that waits for an answer. */
  underWay?: number
  /** There can be another one. */
  canAsk: boolean
}

/** How things stand with the after-sale of an order. */
export async function askStanding(orderId: string): Promise<Reply<Standing>> {
  const reply = await getAfterSaleDeadline({ orderId }, { silent: true })
  if (!reply.ok) return reply
  const { aftersaleId, deadline } = reply.data
  const last = aftersaleId && await getAfterSale({ aftersaleOrderId: String(aftersaleId) }, { silent: true })
  if (last && !last.ok) return last
  const underWay = last && isUnderWay(last.data) ? aftersaleId : undefined
  return { ...reply, data: { underWay, canAsk: !underWay && canAskUntil(deadline) } }
}
