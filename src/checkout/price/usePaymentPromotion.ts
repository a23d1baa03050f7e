import { shallowRef, watch } from 'vue'
import { latest } from '@/app/services/http'
import { getPaymentPromotion, type ShopPromotion } from './services'

type Question = Parameters<typeof getPaymentPromotion>[0]

/** What the chosen way to pay takes off by itself, where it is used. */
export function usePaymentPromotion(changes: () => unknown, question: () => Question | undefined) {
  const promotion = shallowRef<ShopPromotion>()
  const ask = latest(async () => {
    const asked = question()
    const reply = asked && (await getPaymentPromotion(asked, { silent: true }))
    return { found: reply?.ok && reply.data?.paymentPromotion }
  })
  watch(changes, async () => {
    const answer = await ask()
    if (answer) promotion.value = answer.found && answer.found.dishPromotionAmount > 0 ? answer.found : undefined
  })
  return promotion
}
