import { signInPage } from '@/account/routes'
import { useSession } from '@/app/session'
import { open } from '@/kit/pages'
import { reportVisits } from '../reportVisits'
import { buyFoodieCardPage } from '../routes'
import { useFoodieCard } from './useFoodieCard'

export type CardOnSale = ReturnType<typeof useCardOnSale>

/** A foodie card for somebody who may want to buy it. */
export function useCardOnSale(avid?: string) {
  const cardOnSale = useFoodieCard({ avid }, 'place')
  reportVisits()

  return {
    ...cardOnSale,
    /** Visitors sign in first. Then they see their own price, as only the first month is cheaper. */
    async buy() {
      if (useSession().isSignedIn) await open(buyFoodieCardPage, { avid })
      else if (await open(signInPage)) await cardOnSale.load()
    },
  }
}
