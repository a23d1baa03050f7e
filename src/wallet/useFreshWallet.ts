import { computed } from 'vue'
import { useWallet } from '@/app/wallet'
import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'

interface WalletOptions extends LoadOptions<true> {
  /** Those of an order, and where it is paid. */
  restaurants?: number[]
  countryCode?: string
}

/** The user's wallet, loaded anew. */
export function useFreshWallet({ restaurants, countryCode, ...options }: WalletOptions = {}) {
  const wallet = useWallet()
  const { lastTry, load, state } = useLoaded(
    async () => ({ ok: await wallet.load(restaurants, countryCode), data: true as const }),
    options,
  )
  return {
    wallet,
    /** In another country the wallet has to be loaded anew, so it may be missing again after it was there. */
    state: computed(() => (wallet.balance === undefined || !wallet.redPackets ? lastTry.value : state.value)),
    load,
  }
}
