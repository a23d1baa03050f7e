import { useOrderSource } from '@/app/orderSource'
import { sendBehavior } from '@/app/reports'
import { INVITER, useSession, whenReady } from '@/app/session'
import { legacyReservationDetailPage } from '@/booking/routes'
import { storeText } from '@/kit/device/storage'
import { open, usePage } from '@/kit/pages'
import { storefrontPage } from '@/restaurant/routes'
import { homePage } from './routes'

/** How a restaurant's link came to the user, by the kind of the scene. */
const sources: Record<string, string | undefined> = { r: 'scanQR', rs: 'share', rv: 'share' }

/** Opens, once, what the link that started the app leads to. */
export async function followLink() {
  const { query, forgetQuery } = usePage(homePage)
  if (!Object.keys(query).length) return
  const { from, inusr_inviteUserId: inviter, reservationId, scene = '' } = query
  if (from) useOrderSource().beginAt(from)

  await whenReady()
  if (inviter && !useSession().isSignedIn) storeText(INVITER, inviter)
  await forgetQuery()
  if (reservationId) void open(legacyReservationDetailPage, { reservationId: Number(reservationId) })

  const [type = '', restaurantId, ...more] = scene.split('_')
  const source = sources[type]
  if (!source || !restaurantId || more.length) return
  sendBehavior(Number(restaurantId), source, 'auto')
  void open(storefrontPage, { id: restaurantId })
}
