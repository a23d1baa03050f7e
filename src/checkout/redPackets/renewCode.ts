import { isUnanswered } from '@/app/services/http'
import { useSession } from '@/app/session'
import type { Order } from '../profile'
import type { PromotionCode } from '../routes'
import { orderForCode } from './orderForCode'
import { checkPromotionCode } from './services'

/** A promotion code with its present discount; nothing if it can't be used any more. */
export async function renewCode(code: PromotionCode, order: Order): Promise<PromotionCode | undefined> {
  const { countryCode, currency: _, ...details } = orderForCode(order)
  const reply = await checkPromotionCode(
    { ...details, userId: useSession().userId, promotionCode: code.code },
    { countryCode, inBackground: true },
  )
  if (isUnanswered(reply)) return code
  const promotionAmount = reply.ok && reply.data?.promotionAmount
  return promotionAmount ? { ...code, promotionAmount } : undefined
}
