import { computed } from 'vue'
import { isSameCountry, usePlace } from '@/app/place'
import { getPayTypes } from '@/checkout/pay/services'
import { useLoaded } from '@/components/list/useLoaded'
import { usePage } from '@/kit/pages'
import { locale } from '@/locale'
import { useFreshWallet } from './useFreshWallet'

/** The wallet can't pay for purchases in these countries. */
const withoutWallet = ['MY']

/** What a user can pay with when they buy something in a country: money in the wallet, and other ways. */
export function useMoneyFor(countryCode: () => string) {
  const place = usePlace()
  const { wallet, load: loadWallet } = useFreshWallet({ after: ['signIn', 'exactPlace'], onReturn: true })
  const {
    data: offered,
    lastTry,
    load: loadPayTypes,
  } = useLoaded(() => getPayTypes({ locale: locale.value }, { countryCode: countryCode() }), {
    immediate: false,
    onReturn: true,
  })
  usePage().onRefresh(loadPayTypes)

  const balance = computed(() => {
    const canPay = isSameCountry(countryCode(), place.countryCode) && !withoutWallet.includes(countryCode())
    return canPay ? wallet.balance : undefined
  })

  return {
    /** Nothing if the wallet can't pay. */
    balance,
    payTypes: computed(() => offered.value?.payTypeList ?? []),
    /** Whether the services have answered the ways to pay, or couldn't. */
    isAsked: computed(() => ['done', 'failed'].includes(lastTry.value)),
    loadWallet,
    /** Has to be called as soon as the country is known. */
    loadPayTypes,
  }
}
