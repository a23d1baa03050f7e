import { computed } from 'vue'
import { cents } from '@/app/money'
import { useMembershipCurrencies } from '@/app/orders'
import { endIntent } from '@/app/services/oncePerIntent'
import type { PayCode } from '@/checkout/pay/choose/payNames'
import type { PayType } from '@/checkout/pay/choose/payTypes'
import type { Obstacle } from '@/checkout/profile'
import { newPurchase, usePurchase } from '@/checkout/purchase/usePurchase'
import { orderCard } from '../services'
import { cardOrder, findCardOrders, isSameOrder, type CardChoice } from './cardOrder'
import type { useInvitationCode } from './useInvitationCode'

export const newCardPurchase = () => ({ ...newPurchase(), code: '', isAgreed: false })

interface CardPurchase {
  draft: ReturnType<typeof newCardPurchase>
  choice: () => CardChoice
  code: ReturnType<typeof useInvitationCode>
  payTypes: () => PayType[]
  /** Codes that the services offer everywhere, but that can't be used here. */
  without: PayCode[]
  obstacle?: () => Obstacle | undefined
  userEmail?: string
  /** Loads prices and plans again. */
  onRefused: () => Promise<unknown>
}

/** Buys a membership. The user pays what the screen shows: both read the same price. */
export function useCardPurchase({ choice, code, onRefused, userEmail = '', ...purchase }: CardPurchase) {
  const { draft } = purchase

  /** The price of the card, and of those that come with it. */
  const card = computed(() => (code.applies.value ? 0 : choice().price))
  const partners = computed(() => cents(choice().partners.reduce((sum, { salePrice }) => sum + salePrice, 0)))

  return {
    card,
    partners,
    ...usePurchase({
      ...purchase,
      key: `membership-${choice().type}`,
      kind: choice().type,
      whenPaid: 'stay',
      total: () => card.value + partners.value,
      balance: () => undefined,
      order: (payment) =>
        cardOrder(choice(), {
          ...payment,
          chosenPayType: draft.payType,
          promotionCode: code.applies.value ? draft.code.trim() : '',
          userEmail,
        }),
      submit: ({ body }) => orderCard(body),
      list: findCardOrders,
      isSame: isSameOrder,
      onAccepted({ currencySign, orderTransactionId }, sent) {
        useMembershipCurrencies().signs[orderTransactionId] = currencySign
        if (sent) endIntent(sent.body)
      },
      onRefused() {
        code.forget()
        return onRefused()
      },
    }),
  }
}
