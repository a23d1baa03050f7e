import { computed, reactive, ref } from 'vue'
import type { MemberCardPrice } from '@/app/memberCards'
import { useSession } from '@/app/session'
import { useLoaded } from '@/components/list/useLoaded'
import type { Card } from '../../card/findCard'
import { getPartnerCards } from '../../services'
import { cardPayType } from '../plans'
import { newCardPurchase, useCardPurchase } from '../useCardPurchase'
import { useInvitationCode } from '../useInvitationCode'

interface LegacyPurchase {
  card: () => Card
  month: () => MemberCardPrice
  load: () => Promise<unknown>
}

/** Buys a month of the membership, perhaps with cards of partners. A bank card can renew it every month. */
export function useLegacyPurchase({ card, month, load }: LegacyPurchase) {
  const draft = reactive(newCardPurchase())
  const cardPay = computed(() => cardPayType(card().payTypes))
  if (!card().payTypes.some(({ payTypeCode }) => payTypeCode === draft.payType)) {
    draft.payType = (cardPay.value ?? card().payTypes[0])?.payTypeCode ?? ''
  }

  const { data: partnerCards } = useLoaded(() => getPartnerCards(), { isExtra: true })
  const chosen = ref<number[]>([])
  const partners = computed(() => (partnerCards.value ?? []).filter(({ cardId }) => chosen.value.includes(cardId)))

  /** Only those who let the card be renewed get the cheaper first month. */
  const renews = ref(false)
  const billCycle = computed(() => (renews.value ? 'monthly' : 'oneTimeForMonth'))
  const firstPrice = computed(() => (month().first ? month().firstPrice : undefined))

  const code = useInvitationCode({ code: () => draft.code, billCycle: () => billCycle.value, leastLength: 1 })
  const purchase = useCardPurchase({
    draft,
    code,
    without: [],
    // Older links have an address, too, but anybody can write a link.
    userEmail: useSession().userInfo.email,
    payTypes: () => card().payTypes,
    choice: () => ({
      type: card().type,
      isRedeemed: false,
      isLegacy: true,
      billCycle: billCycle.value,
      price: (renews.value && firstPrice.value) || month().price,
      currencySign: card().currency,
      isSubscription: renews.value,
      isFirst: card().isFirst ?? false,
      partners: partners.value,
    }),
    onRefused: load,
  })

  return {
    ...purchase,
    draft,
    code,
    firstPrice,
    partnerCards,
    chosen,
    cardPay,
    renews: computed({
      get: () => renews.value,
      set(isOn) {
        renews.value = isOn
        if (isOn) draft.payType = cardPay.value!.payTypeCode
      },
    }),
    payBy(payType: string) {
      if (payType !== cardPay.value?.payTypeCode) renews.value = false
      purchase.payBy(payType)
    },
    /** A code has to be checked first. The user sees what that does to the price, and then buys with another tap. */
    submit: () => (code.isUnchecked.value ? code.check() : purchase.submit()),
  }
}
