import { useSession } from '@/app/session'
import type { Order } from '../profile'
import type { PromotionCode } from '../routes'
import { orderForCode } from './orderForCode'
import { checkPromotionCode } from './services'

/** A promotion code with what it takes off by now; nothing where it can't be used any more. */
export async function renewCode(known: PromotionCode, order: Order): Promise<PromotionCode | undefined> {
  const { code: promotionCode } = known
  const { currency: _, ...asked } = orderForCode(order)
  const reply = await checkPromotionCode({ ...asked, userId: useSession().userId, promotionCode }, { silent: true })
  if (!reply.ok && reply.reason !== 'refused') return known
  const promotionAmount = reply.ok && reply.data?.promotionAmount
  return promotionAmount ? { ...known, promotionAmount } : undefined
}
