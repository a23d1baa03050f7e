import { isSame } from '@/app/isSame'
import { classify, getCurrentOrders, type Reservation } from '@/app/orders'
import type { Reply } from '@/app/services/http'
import { endIntent } from '@/app/services/oncePerIntent'
import { useSession } from '@/app/session'
import type { Restaurant } from '@/app/shops'
import { waitFor } from '@/app/waitFor'
import { lookFor, PAUSES } from '@/checkout/order/lookFor'
import { showModal, showToast } from '@/kit/dialogs'
import { replace, switchTab, usePage } from '@/kit/pages'
import { locale, t } from '@/locale'
import { ordersPage } from '@/orders/routes'
import { legacyReservationDetailPage } from './routes'

/** What a form keeps about a booking whose answer got lost. */
export interface LostBooking<Request> {
  request: Request
  /** The tables that the user had booked before. Missing if nobody knows. */
  earlier?: number[]
}

/** The tables that the user has booked. Visitors have no list of them. */
async function getTables() {
  const { isVisitor, userId } = useSession()
  if (isVisitor) return
  const reply = await getCurrentOrders({ userId, locale: locale.value }, { inBackground: true })
  if (!reply.ok) return
  return reply.data.filter((entry): entry is Reservation => classify(entry)?.kind === 'reservation')
}

/**
 * Books a table at a restaurant. If the answer gets lost, the user's orders tell whether the table is booked, so that nobody
 * books a second one.
 */
export function useBookingOnce<Request extends object, Data>(
  submit: (request: Request) => Promise<Reply<Data>>,
  getRestaurant: () => Restaurant,
  draft: { lost?: LostBooking<Request> },
) {
  const { isOnTop } = usePage()
  let earlier: number[] | undefined
  void waitFor('session')
    .then(getTables)
    .then((tables) => {
      earlier = tables?.map(({ id }) => id)
    })

  /** Leads to the table that was booked without an answer, if there is one. The user may want another one by now. */
  async function showLost(pauses: number[], wantsAnother = false) {
    const { earlier, request } = draft.lost!
    const own = Number(getRestaurant().restaurantId)
    const isNew = ({ id, restaurantId = own }: Reservation) => restaurantId === own && !earlier?.includes(id)
    const found = await lookFor(getTables, isNew, pauses)
    if (typeof found === 'string') return found
    if (!earlier) return 'unknown'
    if (wantsAnother) await showModal({ content: t('booking.earlierArrived') })
    if (isOnTop()) {
      endIntent(request)
      draft.lost = undefined
      await replace(legacyReservationDetailPage, { reservationId: found.id })
    }
    return 'found'
  }

  async function sayThatNobodyKnows() {
    const { isVisitor } = useSession()
    const toOrders = !isVisitor && { confirmText: t('checkout.seeOrders'), showCancel: true }
    if ((await showModal({ content: t('booking.lost'), ...toOrders })) && toOrders) await switchTab(ordersPage)
  }

  /** Answers what the services say. Nothing if they haven't answered: then the user knows how it stands. */
  return async (request: Request) => {
    const isSecondTry = draft.lost !== undefined
    const wantsAnother = !isSame(draft.lost?.request, request)
    if (isSecondTry && (await showLost([0], wantsAnother)) === 'found') return
    draft.lost = { earlier, ...draft.lost, request }
    const reply = await submit(request)
    const isRefused = reply.reason === 'refused'
    // A second try may be refused because the first one has arrived.
    if (isRefused && isSecondTry && (await showLost([0], wantsAnother)) === 'found') return
    if (reply.ok || isRefused) {
      draft.lost = undefined
      return reply
    }
    const outcome = await showLost(useSession().isVisitor ? [0] : PAUSES)
    if (outcome === 'unknown') await sayThatNobodyKnows()
    else if (outcome !== 'found') showToast(t('tips.requestFailed'), { icon: 'error' })
  }
}
