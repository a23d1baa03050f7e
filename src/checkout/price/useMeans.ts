import { shallowRef } from 'vue'
import { restaurantsOf } from '@/app/carts'
import { useWallet } from '@/app/wallet'
import type { LineSource } from '../profile'
import { getPaymentServiceRates, type PaymentServiceRate } from './services'

/** What an order can be paid with: the user's money and red packets, and what the ways to pay cost. */
export function useMeans(source: LineSource) {
  const wallet = useWallet()
  const rates = shallowRef<PaymentServiceRate[]>()
  let walletUnderway: Promise<boolean> | undefined
  let ratesUnderway: Promise<boolean> | undefined

  /** Asks for the money and the red packets anew. */
  const renew = () => (walletUnderway = wallet.load(restaurantsOf(source.lines)))

  const findRates = () =>
    (ratesUnderway ??= getPaymentServiceRates().then((reply) => {
      if (reply.ok) rates.value = reply.data ?? []
      else ratesUnderway = undefined
      return reply.ok
    }))

  return {
    rates,
    renew,
    /** Asks for what isn't there yet. Tells whether an order can be priced: it can without the money. */
    async complete() {
      const ofWallet = walletUnderway?.then((isThere) => isThere || renew()) ?? renew()
      const [hasRates] = await Promise.all([findRates(), ofWallet])
      return hasRates
    },
  }
}
