import { computed, reactive, ref, watch } from 'vue'
import { whenSignedIn } from '@/account/whenSignedIn'
import { isSameCountry, usePlace } from '@/app/place'
import { findPlace } from '@/app/place/findPlace'
import { askToLook } from '@/checkout/order/useSending'
import { unifiedOrders } from '@/checkout/pay/cashier/sources'
import { getPayTypes } from '@/checkout/pay/services'
import { newPurchase, usePurchase } from '@/checkout/purchase/usePurchase'
import { useLoaded } from '@/components/list/useLoaded'
import { keepForReload, switchTab, usePage } from '@/kit/pages'
import { locale, t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import { useFreshWallet } from '@/wallet/useFreshWallet'
import { useFlashOffer } from '../flashProduct/useFlashOffer'
import { findFlashOrders, flashOrder, isSameOrder } from './flashOrder'
import type { ItemToBuy } from './readOrderList'
import { orderFlashItem } from './services'
import { useCount } from './useCount'

/** In Malaysia, flash sales can't be paid from the wallet. */
const withoutWallet = ['MY']

/** Buys something in a flash sale. */
export function useFlashPurchase(item: ItemToBuy) {
  const place = usePlace()
  const after = async () => {
    await whenSignedIn()
    await findPlace({ orGuess: false })
  }
  const { wallet, load: loadWallet } = useFreshWallet({ after, onReturn: true })
  const { offer, sale, countryCode, currency, state, refusal, load } = useFlashOffer(item, { after })
  const {
    data: offered,
    lastTry: payTypesState,
    load: loadPayTypes,
  } = useLoaded(() => getPayTypes({ locale: locale.value }, { countryCode: countryCode.value }), {
    immediate: false,
    onReturn: true,
  })
  watch(offer, loadPayTypes)
  usePage().onRefresh(loadPayTypes)

  const balance = computed(() => {
    const canPay = isSameCountry(countryCode.value, place.countryCode) && !withoutWallet.includes(countryCode.value)
    return canPay && wallet.isBalanceLoaded ? wallet.balance : undefined
  })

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
    total: () => (offer.value?.seckillPrice ?? 0) * count.value,
    balance: () => balance.value,
    payTypes: () => offered.value?.payTypeList ?? [],
    without: unifiedOrders().without,
    order: (payment) =>
      flashOrder(offer.value!, item.itemValue, count.value, { ...payment, currencySign: currency.value }),
    submit: orderFlashItem,
    list: findFlashOrders,
    isSame: isSameOrder,
    onAccepted({ orderTransactionId }) {
      bought.value = orderTransactionId
    },
    onRefused: () => Promise.all([load(), loadWallet()]),
    async onUnknown() {
      if (await askToLook(t('flashPurchase.lost'))) await switchTab(ordersPage)
    },
  })
  watch(offer, purchase.prepare, { once: true })

  const { payTypes, price } = purchase
  const lacksPayTypes = computed(
    () => price.value.toPay > 0 && !payTypes.value.length && ['done', 'failed'].includes(payTypesState.value),
  )

  return {
    ...purchase,
    offer,
    sale,
    currency,
    state,
    refusal,
    load,
    lacksPayTypes,
    bought,
    ...counting,
  }
}
