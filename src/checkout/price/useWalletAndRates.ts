import { shallowRef, type Ref } from 'vue'
import { restaurantsOf } from '@/app/carts'
import { useWallet } from '@/app/wallet'
import type { CheckoutOffer } from '../profile'
import { getPaymentServiceRates, type PaymentServiceRate } from './services'

/** The user's money and red packets, and what the ways to pay cost, where that is part of the price. */
export function useWalletAndRates({ price, source }: CheckoutOffer, countryCode: Ref<string>) {
  const wallet = useWallet()
  const rates = shallowRef<PaymentServiceRate[]>()
  let walletLoading: Promise<boolean> | undefined
  let ratesLoading: Promise<boolean> | undefined

  const renewWallet = () => (walletLoading = wallet.load(restaurantsOf(source.lines), countryCode.value))

  async function loadRates() {
    const reply = await getPaymentServiceRates({}, { countryCode: countryCode.value })
    if (reply.ok) rates.value = reply.data
    // Their service may be out of order. The next price asks it again.
    if (!rates.value?.length) ratesLoading = undefined
    return reply.ok
  }

  return {
    rates,
    renewWallet,
    /** Loads what is missing. Answers whether an order can be priced, which doesn't need the wallet. */
    async loadMissing() {
      const ofWallet = walletLoading?.then((isThere) => isThere || renewWallet()) ?? renewWallet()
      const ofRates = price.hasPaymentFee ? (ratesLoading ??= loadRates()) : true
      const [hasRates] = await Promise.all([ofRates, ofWallet])
      return hasRates
    },
  }
}
