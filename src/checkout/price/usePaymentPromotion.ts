import { shallowRef, watch } from 'vue'
import { latest } from '@/app/services/http'
import { getPaymentPromotion, type ShopPromotion } from './services'

type Question = Parameters<typeof getPaymentPromotion>[0]

/** The discount that comes with the chosen pay type. It is asked for again after each of the `changes`. */
export function usePaymentPromotion(changes: () => unknown, question: () => Question | undefined) {
  const promotion = shallowRef<ShopPromotion>()
  const ask = latest(async () => {
    const details = question()
    const reply = details && (await getPaymentPromotion(details, { inBackground: true }))
    return { found: reply?.ok && reply.data?.paymentPromotion }
  })
  watch(changes, async () => {
    const answer = await ask()
    if (answer) promotion.value = answer.found && answer.found.dishPromotionAmount > 0 ? answer.found : undefined
  })
  return promotion
}
