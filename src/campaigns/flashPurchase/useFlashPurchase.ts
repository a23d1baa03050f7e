/*
 * Leads a flash sale purchase from the item in the link to the paid order. The offer is loaded
 * from the services, and its price, the allowed count and the user's money are handed to
 * usePurchase as functions, so that they are read when needed. The count and the purchase share
 * one draft, which tells useCount when the order has taken its part of the stock.
 */
import { reactive, ref, watch } from 'vue'
import { unifiedOrders } from '@/checkout/pay/cashier/sources'
import { findPurchases } from '@/checkout/purchase/findPurchases'
import { newPurchase, usePurchase } from '@/checkout/purchase/usePurchase'
import { keepForReload } from '@/kit/pages'
import { isFullyChosen } from '@/restaurant/flashSale/offer'
import { useMoneyFor } from '@/wallet/useMoneyFor'
import { useFlashOffer } from '../flashProduct/useFlashOffer'
import { flashOrder, isSameOrder } from './flashOrder'
import type { ItemToBuy } from './readOrderList'
import { orderFlashItem } from './services'
import { showOffer, showUnpaidOrder } from './showInstead'
import { useCount } from './useCount'

export function useFlashPurchase(item: ItemToBuy) {
  const { offer, sale, countryCode, currency, state, refusal, load } = useFlashOffer(item, {
    after: ['signIn', 'exactPlace'],
  })
  const money = useMoneyFor(() => countryCode.value)
  watch(offer, money.loadPayTypes)

  const draft = reactive({ ...newPurchase(), count: 1 })
  keepForReload(draft, ({ count }) => count > 0)
  const counting = useCount(offer, draft)
  const { count } = counting

  /** The order that was just paid. */
  const bought = ref('')

  const purchase = usePurchase({
    key: `flash-${item.activeId}-${item.productId}`,
    kind: 'seckill',
    whenPaid: 'stay',
    draft,
    // The total is zero until the offer has loaded.
    total: () => (offer.value?.seckillPrice ?? 0) * count.value,
    balance: () => money.balance.value,
    payTypes: () => money.payTypes.value,
    hasAskedForPayTypes: () => money.isAsked.value,
    without: unifiedOrders().without,
    order: (payment) =>
      flashOrder(offer.value!, item.itemValue, count.value, { ...payment, currencySign: currency.value }),
    submit: orderFlashItem,
    list: () => findPurchases(['seckillProduct']),
    isSame: isSameOrder,
    onAccepted({ orderTransactionId }) {
      bought.value = orderTransactionId
    },
    async onRefused() {
      // The offer and the wallet are loaded again before anything else, as the refusal may mean
      // that stock or balance has changed.
      await Promise.all([load(), money.loadWallet()])
      await showUnpaidOrder(offer.value!)
    },
  })
  // Once only, since the offer is loaded again on a return or a refusal.
  watch(offer, purchase.prepare, { once: true })

  // A link may lack options, or one of them is no longer offered.
  watch(offer, (offer) => {
    // A purchase that has already entered a phase is left alone, so a reload of the offer can't
    // take the user away from it.
    if (offer && !purchase.phase.value && !isFullyChosen(offer, item.itemValue)) void showOffer(offer)
  })

  return {
    ...purchase,
    offer,
    sale,
    currency,
    state,
    refusal,
    load,
    bought,
    ...counting,
  }
}
