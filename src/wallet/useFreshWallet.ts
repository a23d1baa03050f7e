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
  const { state, load } = useLoaded(
    async () => ({ ok: await wallet.load(restaurants, countryCode), data: true as const }),
    options,
  )
  return { wallet, state, load }
}
