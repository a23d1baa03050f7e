/*
 * Holds the state of the page on which a voucher is bought: the voucher, its restaurant, the
 * wallet, the ways to pay and the user's draft. The voucher has to arrive first, since its
 * currency decides the country, and with it the ways to pay and whether the wallet can be used.
 * `usePurchase` gets most values as functions, so it works with the current ones. `raise` and
 * `forFriends` need a loaded voucher.
 */
import { computed, reactive, watch } from 'vue'
import { handOver } from '@/app/orders/handOver'
import { isSameCountry, usePlace } from '@/app/place'
import { countryOf } from '@/app/place/currencyOf'
import { offerToLook } from '@/checkout/order/useSending'
import { payTypesForVouchers, vouchers } from '@/checkout/pay/cashier/sources'
import { getPayTypes } from '@/checkout/pay/services'
import { newPurchase, usePurchase } from '@/checkout/purchase/usePurchase'
import { useLoaded } from '@/components/list/useLoaded'
import { showToast } from '@/kit/dialogs'
import { keepForReload, open } from '@/kit/pages'
import { locale, t } from '@/locale'
import { voucherOrdersPage } from '../../routes'
import { useFreshWallet } from '../../useFreshWallet'
import { orderVouchers } from '../services'
import { useVoucher } from './useVoucher'
import { findVoucherOrders, voucherOrder } from './voucherOrder'

export function useVoucherPurchase(id: string) {
  const place = usePlace()
  const { wallet, load: loadWallet } = useFreshWallet({ after: ['signIn', 'exactPlace'], onReturn: true })
  const { voucher, restaurant, state, whyNotSold, load } = useVoucher(id, {
    after: ['signIn', 'exactPlace'],
    onReturn: true,
  })
  /** Where the restaurant is. */
  const country = () => countryOf(voucher.value?.currencySign)
  // Not loaded at once, as the country is only known from the voucher. The `watch` below starts
  // it.
  const { data: offered, load: loadPayTypes } = useLoaded(
    () => getPayTypes({ locale: locale.value }, { countryCode: country() }),
    { immediate: false, onReturn: true, isExtra: true },
  )
  watch(voucher, loadPayTypes)

  /** Nothing until it is known, and for a voucher from abroad, as the wallet has no money of that currency. */
  const balance = computed(() => (isSameCountry(country(), place.countryCode) ? wallet.balance : undefined))

  const draft = reactive({ ...newPurchase(), count: 1, agrees: true })
  keepForReload(draft, ({ count }) => count > 0)

  /** The voucher as friends see it who are invited to buy it, too. */
  function forFriends() {
    const { discount, replaceAmount, restaurantId, saleAmount } = voucher.value!
    // Without a discount from the services, it is worked out in tenths of the value: 10 × 85 / 100
    // = 8.5, or 15% off.
    return {
      discount: discount || (10 * saleAmount) / replaceAmount,
      restaurantId,
      restaurantName: restaurant.value?.restaurantName ?? '',
    }
  }

  const purchase = usePurchase({
    key: `voucher-${id}`,
    kind: 'voucher',
    draft,
    // 0 until the voucher is there.
    total: () => (voucher.value?.saleAmount ?? 0) * draft.count,
    balance: () => balance.value,
    // The built-in list serves until the services have answered, and also if they don't.
    payTypes: () => offered.value?.payTypeList ?? payTypesForVouchers,
    without: vouchers.without,
    chargesSavedCards: true,
    obstacle: () => (draft.agrees ? undefined : { why: ['vouchers.agree'] }),
    order: (payment) => voucherOrder(voucher.value!, draft.count, payment),
    submit: orderVouchers,
    list: findVoucherOrders,
    isSame: ({ couponId }) => String(couponId) === id,
    // The next page gets the invitation's data from here, as it has no voucher of its own to take
    // them from.
    onAccepted: ({ orderTransactionId }) => handOver.put('boughtVouchers', { orderTransactionId, ...forFriends() }),
    // A price or balance that changed meanwhile can be the cause, so both are loaded before the
    // user tries again.
    onRefused: () => Promise.all([load(), loadWallet()]),
    onUnknown: () => offerToLook(t('vouchers.lost'), () => open(voucherOrdersPage)),
  })
  // Only for the first arrival: the voucher loads again on return or sign-in, which must not
  // prepare the purchase anew.
  watch(voucher, purchase.prepare, { once: true })

  return {
    ...purchase,
    voucher,
    restaurant,
    state,
    whyNotSold,
    load,
    draft,
    balance,
    forFriends,
    raise() {
      const { maxBuy } = voucher.value!
      // With a limit of 5, a count of 4 becomes 5, and a count of 5 stays and brings up the
      // message.
      if (draft.count < maxBuy) draft.count++
      else showToast(t('vouchers.most', { most: maxBuy }))
    },
    lower: () => {
      draft.count = Math.max(1, draft.count - 1)
    },
  }
}
