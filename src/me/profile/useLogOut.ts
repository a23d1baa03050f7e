import { signInPage } from '@/account/routes'
import { signOut } from '@/app/session'
import { getOwnNetsCard } from '@/checkout/pay/cards/ownCards'
import { removeNetsCard } from '@/checkout/pay/services'
import { useLoaded } from '@/components/list/useLoaded'
import { relaunch } from '@/kit/pages'

/** Logs the user out and opens the sign-in page. The card that this phone debits for the user is removed, too. */
export function useLogOut() {
  const { data: cards } = useLoaded(getOwnNetsCard, { after: 'signIn', isExtra: true })

  return async function logOut() {
    for (const { cardUniqueId } of cards.value ?? []) void removeNetsCard({ cardUniqueId })
    // Pages that are still open would look for the place of the visitor at once, and store it.
    await relaunch(signInPage)
    await signOut()
  }
}
