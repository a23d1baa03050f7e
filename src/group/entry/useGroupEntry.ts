import { shallowRef } from 'vue'
import { signInPage } from '@/account/routes'
import { WHOLE_CITY } from '@/app/orders/ownGroup'
import { useSession } from '@/app/session'
import { waitFor } from '@/app/waitFor'
import { homePage } from '@/home/routes'
import { open, replace, switchTab, usePage } from '@/kit/pages'
import { explainEnd, openGroupOrder } from '../groupEnd'
import { groupCheckoutPage, groupEntryPage, groupHomePage } from '../routes'
import { useGroup } from '../useGroup'
import { joinByInvitation, startGroup } from './enterGroup'

/** `started`: the user has a new group, which nobody has joined yet. `left`: they have gone elsewhere before they entered. */
type State = 'entering' | 'visitor' | 'started' | 'left' | 'failed'

/** Brings the user into a group order: the one that they are invited to, their own one, or a new one. */
export function useGroupEntry() {
  const { isOnTop, onShow, query, state: own } = usePage(groupEntryPage)
  const session = useSession()
  const group = useGroup()
  const state = shallowRef<State>('entering')
  const isOwn = query.isShare === 'true'
  const { shareId, sn } = query
  const invitation = !isOwn && shareId && sn ? { inviteUserId: Number(shareId), orderTransactionId: sn } : undefined

  const goOn = () => replace(group.hasChosen ? groupCheckoutPage : groupHomePage)

  /** Answers why the user isn't in a group, if so. */
  async function enterExisting() {
    if (invitation) return joinByInvitation(invitation)
    if (isOwn && own?.orderTransactionId) return joinByInvitation(own)
    await group.refresh()
    return group.state === 'failed' ? 'unreachable' : undefined
  }

  async function enter() {
    state.value = 'entering'
    let end = await enterExisting()
    if (!end && !group.info && !isOwn) {
      // The services look for restaurants around the user.
      await waitFor('place')
      if (!isOnTop()) return leaveAlone()
      const { combineAreaId = WHOLE_CITY, restaurantId } = query
      end = await startGroup(
        restaurantId ? { restaurantId: Number(restaurantId) } : { combineOrderAreaId: Number(combineAreaId) },
      )
      if (!end) return void (state.value = 'started')
    }
    if (!isOnTop()) return leaveAlone()
    if (end === 'unreachable') state.value = 'failed'
    else if (!end) await goOn()
    else {
      const order = await explainEnd(end)
      if (order) await openGroupOrder(order, session.userId)
      else await (isOnTop() ? switchTab(homePage) : leaveAlone())
    }
  }

  /** Users who have gone elsewhere stay there. They enter when they come back. */
  function leaveAlone() {
    state.value = 'left'
  }

  // Visitors enter when they return signed in, wherever they did that.
  onShow(async ({ first }) => {
    await waitFor('session')
    if (!session.isSignedIn) state.value = 'visitor'
    else if (first || state.value === 'visitor' || state.value === 'left') await enter()
  })

  return {
    state,
    isInvited: invitation !== undefined,
    enter,
    goOn,
    signIn: () => open(signInPage),
    leave: () => switchTab(homePage),
  }
}
