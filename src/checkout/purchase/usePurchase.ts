import { computed } from 'vue'
import { useCheckoutMemory } from '@/app/checkoutMemory'
import { cents } from '@/app/money'
import { endIntent } from '@/app/services/oncePerIntent'
import { switchTab } from '@/kit/pages'
import { t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import { lacksCard, lacksPayType } from '../obstacles'
import { offerToLook, type AcceptedOrder, type Priced } from '../order/useSending'
import { useSubmission, type Submission } from '../order/useSubmission'
import { useCard } from '../pay/cards/useCard'
import type { PayCode } from '../pay/choose/payNames'
import { usablePayTypes, type PayType } from '../pay/choose/payTypes'
import { usePayChoice } from '../pay/choose/usePayChoice'
import { walletPart } from '../price/price'
import type { Obstacle } from '../profile'
import { submitPurchase } from './submitPurchase'

/** The choices with which a purchase begins. Pages add their own, and keep all of them for a reload. */
export const newPurchase = () => ({
  usesWallet: true,
  payType: useCheckoutMemory().payType,
  usesNewCard: false,
  isOrdered: false,
})

/** How an order is paid, with the field names of the services. */
interface PurchasePayment {
  /** "WALLET_PAY" if the wallet pays the whole price. */
  payType: string
  payAmount: number
  walletPayAmount: number
  /** Only for cards: the id of a saved card, or an empty text for a new one. */
  userToStripeId?: string
}

interface Purchase<Order, Listed> extends Omit<Submission<Order, Listed>, 'onUnknown'> {
  draft: ReturnType<typeof newPurchase>
  total: () => number
  /** The balance of the wallet; nothing if it can't pay for this. */
  balance: () => number | undefined
  payTypes: () => PayType[]
  /** The services have answered the ways to pay, or couldn't. If there are none then, the user can load the page again. */
  hasAskedForPayTypes?: () => boolean
  /** Codes that the services offer everywhere, but that can't be used here. */
  without: PayCode[]
  /** The services charge a saved card along with the order. */
  chargesSavedCards?: boolean
  /** Anything else that keeps the user from buying. */
  obstacle?: () => Obstacle | undefined
  /** The order to submit. */
  order: (payment: PurchasePayment) => Order
  /** Unless given, the user is asked to look at the orders tab. */
  onUnknown?: () => Promise<unknown>
}

/**
 * Lets the user buy one thing without a cart, such as a voucher or a foodie card. Nobody pays twice if `submit` is made by
 * `oncePerIntent`.
 */
export function usePurchase<Order extends Priced, Listed extends AcceptedOrder>({
  draft,
  total,
  balance,
  without,
  chargesSavedCards,
  order,
  submit,
  ...purchase
}: Purchase<Order, Listed>) {
  // The app was reloaded while the order was being paid.
  if (draft.isOrdered) void switchTab(ordersPage)

  const price = computed(() => {
    const full = cents(total())
    const { wallet, rest: toPay } = walletPart(full, balance() ?? 0, draft.usesWallet)
    return { full, wallet, toPay }
  })

  const payTypes = computed(() => usablePayTypes(purchase.payTypes(), without))
  const payType = computed(() => payTypes.value.find(({ payTypeCode }) => payTypeCode === draft.payType))
  const card = useCard(() => {
    const code = payType.value?.payTypeCode
    return chargesSavedCards || code === 'NETS' ? code : undefined
  }, draft)

  const obstacle = computed(() => {
    const payment = { price: price.value, payType: payType.value, isCardMissing: card.isMissing.value }
    return lacksPayType(payment) ?? lacksCard(payment) ?? purchase.obstacle?.()
  })

  const lacksPayTypes = computed(
    () => price.value.toPay > 0 && !payTypes.value.length && Boolean(purchase.hasAskedForPayTypes?.()),
  )

  const submission = useSubmission<Order, Listed>({
    onUnknown: () => offerToLook(t('purchase.lost')),
    ...purchase,
    submit: submitPurchase(submit),
    onAccepted(accepted, sent) {
      draft.isOrdered = true
      if (sent) endIntent(sent)
      purchase.onAccepted?.(accepted, sent)
    },
  })

  const phase = computed(
    () => submission.phase.value ?? (card.isLoading.value && price.value.toPay ? ('asking' as const) : undefined),
  )

  return {
    draft,
    balance: computed(balance),
    price,
    payTypes,
    payType,
    lacksPayTypes,
    obstacle,
    /** Nothing as long as the user can buy. */
    phase,
    prepare: submission.prepare,
    async submit() {
      if (phase.value || obstacle.value) return
      const { toPay: payAmount, wallet: walletPayAmount } = price.value
      const code = payAmount ? payType.value!.payTypeCode : 'WALLET_PAY'
      const userToStripeId = chargesSavedCards && code === 'CREDITCARD_PAY' ? (card.card.value?.id ?? '') : undefined
      await submission.submit(order({ payType: code, payAmount, walletPayAmount, userToStripeId }))
    },
    ...usePayChoice(draft, card),
  }
}
