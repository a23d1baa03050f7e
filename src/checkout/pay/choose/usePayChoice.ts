import { useCheckoutMemory } from '@/app/checkoutMemory'
import type { Draft } from '../../profile'
import type { useCard } from '../cards/useCard'

/** Lets the user change how they pay. */
export function usePayChoice(draft: Pick<Draft, 'payType' | 'usesWallet'>, card: ReturnType<typeof useCard>) {
  const memory = useCheckoutMemory()
  return {
    cardInWords: card.inWords,
    pickCard: card.pick,
    payBy(code: string) {
      draft.payType = memory.payType = code
      void card.askForCard()
    },
    /** When the wallet is switched on, the user chooses again how to pay the rest. */
    payFromWallet(isOn: boolean) {
      draft.usesWallet = isOn
      if (isOn) draft.payType = ''
    },
  }
}
