import { useCheckoutMemory } from '@/app/checkoutMemory'
import type { Draft } from '../../profile'
import type { useCard } from '../cards/useCard'

export function usePayChoice(
  draft: Pick<Draft, 'payType' | 'usesNewCard' | 'usesWallet'>,
  card: ReturnType<typeof useCard>,
) {
  const memory = useCheckoutMemory()
  let typeWithoutWallet = ''
  return {
    cardInWords: card.inWords,
    pickCard: card.pick,
    payBy(code: string) {
      if (code !== draft.payType) draft.usesNewCard = false
      draft.payType = memory.payType = code
      void card.askForCard()
    },
    /** When the wallet is switched on, the user chooses again how to pay the rest. Without it, the former choice counts. */
    payFromWallet(isOn: boolean) {
      draft.usesWallet = isOn
      if (isOn) {
        typeWithoutWallet = draft.payType
        draft.payType = ''
      } else draft.payType ||= typeWithoutWallet
    },
  }
}
