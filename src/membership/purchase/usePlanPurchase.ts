import { computed, watch } from 'vue'
import type { PayCode } from '@/checkout/pay/choose/payNames'
import { showToast } from '@/kit/dialogs'
import { t } from '@/locale'
import type { Card } from '../card/findCard'
import { cardPayType, firstPriceOf } from './plans'
import { newCardPurchase, useCardPurchase } from './useCardPurchase'
import { useInvitationCode } from './useInvitationCode'

/** What the user has chosen on the plan sheet. It stays while the page is open. */
export const newPlanDraft = () => ({ ...newCardPurchase(), planId: '' })
export type PlanDraft = ReturnType<typeof newPlanDraft>

interface PlanPurchase {
  card: () => Card
  draft: PlanDraft
  load: () => Promise<unknown>
  without: PayCode[]
  userEmail?: string
}

/** Buys one of the plans of a card. A redeemed card has none: a code pays for a month of it. */
export function usePlanPurchase({ card, draft, load, userEmail, without }: PlanPurchase) {
  const isRedeemed = card().isRedeemed
  const plan = computed(() => card().plans.find(({ id }) => id === draft.planId) ?? card().plans[0])
  const billCycle = computed(() => (isRedeemed ? 'oneTimeForMonth' : (plan.value?.billCycle ?? 'oneTimeForMonth')))
  const isSubscription = computed(() => billCycle.value === 'monthly')

  const code = useInvitationCode({
    code: () => (isSubscription.value ? '' : draft.code),
    billCycle: () => billCycle.value,
    leastLength: 4,
  })

  const cardPay = computed(() => cardPayType(card().payTypes))
  const payTypes = computed(() => (isSubscription.value && cardPay.value ? [cardPay.value] : card().payTypes))
  const purchase = useCardPurchase({
    draft,
    code,
    without,
    userEmail,
    payTypes: () => payTypes.value,
    choice: () => ({
      type: card().type,
      isRedeemed,
      billCycle: billCycle.value,
      price: plan.value && !isRedeemed ? firstPriceOf(plan.value) : 0,
      currencySign: card().currency,
      isSubscription: isSubscription.value,
      isFirst: card().isFirst ?? false,
      partners: [],
    }),
    onRefused: load,
  })

  // Only a bank card can be charged every month, and it is also what most people choose.
  watch(
    purchase.payTypes,
    (offered) => {
      if (offered.some(({ payTypeCode }) => payTypeCode === draft.payType)) return
      draft.payType = (cardPay.value ?? offered[0])?.payTypeCode ?? ''
    },
    { immediate: true },
  )
  // Each plan has terms of its own.
  watch(
    () => plan.value?.id,
    () => {
      draft.isAgreed = false
    },
  )

  return {
    ...purchase,
    isRedeemed,
    plan,
    isSubscription,
    code,
    /** A code has to be checked first. The user sees what that does to the price, and then buys with another tap. */
    async submit() {
      const { obstacle } = purchase
      if (!draft.isAgreed) showToast(t('memberCard.firstAgreeTerm'))
      else if (code.isUnchecked.value) await code.check()
      else if (isRedeemed && !code.applies.value) showToast(code.fault.value ?? t('membership.enterCode'))
      else if (obstacle.value) showToast(t(...obstacle.value.why))
      else await purchase.submit()
    },
  }
}
