import { computed, reactive, watch } from 'vue'
import { unifiedOrders } from '@/checkout/pay/cashier/sources'
import { findPurchases } from '@/checkout/purchase/findPurchases'
import { newPurchase, usePurchase } from '@/checkout/purchase/usePurchase'
import { showModal } from '@/kit/dialogs'
import { keepForReload } from '@/kit/pages'
import { sentence, t } from '@/locale'
import { useMoneyFor } from '@/wallet/useMoneyFor'
import { useFoodieCard, type CardQuery } from '../useFoodieCard'
import { foodieCardOrder, orderFoodieCard } from './foodieCardOrder'

export function useFoodieCardPurchase(named: CardQuery) {
  const offered = useFoodieCard(named, ['signIn', 'exactPlace'])
  const { countryCode, currency, isFirstTime, load } = offered
  const money = useMoneyFor(() => countryCode.value)
  /** The price depends on whether this is the user's first card, so nothing is for sale until that is known. */
  const card = computed(() => (isFirstTime.value === undefined ? undefined : offered.card.value))
  watch(card, money.loadPayTypes)

  const cost = computed(() => offered.cost.value ?? { price: 0, tax: 0 })
  const draft = reactive(newPurchase())
  keepForReload(draft, ({ payType }) => typeof payType === 'string')

  const purchase = usePurchase({
    key: `foodie-card-${named.avid ?? named.cardId ?? ''}`,
    kind: 'monthlyCard',
    whenPaid: 'stay',
    draft,
    total: () => cost.value.price + cost.value.tax,
    balance: () => money.balance.value,
    payTypes: () => money.payTypes.value,
    hasAskedForPayTypes: () => money.isAsked.value,
    without: unifiedOrders().without,
    order: (payment) => foodieCardOrder(card.value!, cost.value, { ...payment, currencySign: currency.value }),
    submit: orderFoodieCard,
    list: () => findPurchases(['deliveryFeeMonthlyCard', 'deliveryFeeMonthlyCardV2']),
    isSame: ({ orderType }, sent) => orderType === sent.orderType,
    onRefused: () => Promise.all([load(), money.loadWallet()]),
  })
  watch(card, purchase.prepare, { once: true })

  return {
    ...purchase,
    card,
    cost,
    currency,
    isNone: offered.isNone,
    state: computed(() => (offered.card.value && !card.value ? 'failed' : offered.state.value)),
    load,
    async submit() {
      const content = sentence(t('order.buy'), card.value!.activityName)
      const isSure = await showModal({ content, confirmText: t('foodCard.confirm'), showCancel: true })
      if (isSure) await purchase.submit()
    },
  }
}
