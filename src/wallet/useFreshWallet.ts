import { useWallet } from '@/app/wallet'
import { useLoaded, type LoadOptions } from '@/components/list/useLoaded'

/** The user's wallet, loaded anew, for an order from these restaurants if there is one. */
export function useFreshWallet({ restaurants, ...options }: LoadOptions<true> & { restaurants?: number[] } = {}) {
  const wallet = useWallet()
  const { state, load } = useLoaded(async () => ({ ok: await wallet.load(restaurants), data: true as const }), options)
  return { wallet, state, load }
}
