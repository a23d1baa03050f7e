import { signInPage } from '@/account/routes'
import { whenSignedIn } from '@/account/whenSignedIn'
import { signOut } from '@/app/session'
import { getOwnNetsCard } from '@/checkout/pay/cards/ownCards'
import { removeNetsCard } from '@/checkout/pay/services'
import { useLoaded } from '@/components/list/useLoaded'
import { relaunch } from '@/kit/pages'

/** The way out, which ends at the sign-in. The card that this phone debits for the user goes with him. */
export function useLeaving() {
  const { data: cards } = useLoaded(getOwnNetsCard, { after: whenSignedIn })

  return async function leave() {
    for (const { cardUniqueId } of cards.value ?? []) void removeNetsCard({ cardUniqueId })
    void signOut()
    await relaunch(signInPage)
  }
}
