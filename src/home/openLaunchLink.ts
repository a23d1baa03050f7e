/*
 * Reads the query that home was started with, keeps the order source and the inviter from it, and
 * then opens the reservation or restaurant it names on top of home.
 */
import { useOrderSource } from '@/app/orders/orderSource'
import { sendBehavior } from '@/app/reports'
import { INVITER, useSession } from '@/app/session'
import { waitFor } from '@/app/waitFor'
import { legacyReservationDetailPage } from '@/booking/routes'
import { storeText } from '@/kit/device/storage'
import { open, usePage } from '@/kit/pages'
import { storefrontPage } from '@/restaurant/routes'
import { homePage } from './routes'

/** How the analytics name the way to a restaurant, by the type in the scene. */
const sources: Record<string, string | undefined> = { r: 'scanQR', rs: 'share', rv: 'share' }

/** Opens the page that the link to home names, once. */
export async function openLaunchLink() {
  const { query, forgetQuery } = usePage(homePage)
  if (!Object.keys(query).length) return
  const { from, inusr_inviteUserId: inviter, reservationId, scene = '' } = query
  if (from) useOrderSource().beginAt(from)

  // Before this, a returning user could pass for a visitor and have an inviter stored.
  await waitFor('session')
  if (inviter && !useSession().isSignedIn) storeText(INVITER, inviter)
  // Must come before the pages open, or home would find the query again on the way back.
  await forgetQuery()
  if (reservationId) void open(legacyReservationDetailPage, { reservationId: Number(reservationId) })

  // `r_101` gives a type and an id; `r_101_3` leaves a third part and is ignored.
  const [type = '', restaurantId, ...rest] = scene.split('_')
  const source = sources[type]
  if (!source || !restaurantId || rest.length) return
  sendBehavior(Number(restaurantId), source, 'auto')
  void open(storefrontPage, { id: restaurantId })
}
