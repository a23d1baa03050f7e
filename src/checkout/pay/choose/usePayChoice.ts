import { useCheckoutMemory } from '@/app/checkoutMemory'
import type { Draft } from '../../profile'
import type { useCard } from '../cards/useCard'

/** Lets the user change the way in which he pays. */
export function usePayChoice(draft: Pick<Draft, 'payType' | 'usesWallet'>, card: ReturnType<typeof useCard>) {
  const memory = useCheckoutMemory()
  return {
    cardInWords: card.inWords,
    pickCard: card.pick,
    payBy(code: string) {
      draft.payType = memory.payType = code
      void card.settle()
    },
    /** With the wallet on, the way to pay the rest is chosen anew. */
    payFromWallet(isOn: boolean) {
      draft.usesWallet = isOn
      if (isOn) draft.payType = ''
    },
  }
}
