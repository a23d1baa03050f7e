import type { AdBanner } from '@/app/ads'
import { usePlace } from '@/app/place'
import type { Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import type { Outcome } from '@/components/list/outcome'
import { useLoaded } from '@/components/list/useLoaded'
import { getFanGroups, type FanGroups } from '@/home/fans/services'
import { getRegulars, type Regulars } from '@/home/ranking/services'
import { platform } from '@/kit/device/phone'
import { atMost } from '@/kit/timing'
import { locale } from '@/locale'
import { getInvitations } from '@/membership/services'
import { getBottomBanners } from '@/orders/services'

interface Promotions {
  /** The restaurants where the user orders often. */
  regulars?: Regulars
  /** Only users with an entry here can invite friends. */
  invitations?: AdBanner[]
  fans?: FanGroups
  banners?: AdBanner[]
}

/** The data that a call answers, or the previous data if it fails or takes too long. */
async function dataInTime<Data>(call: Promise<Reply<Data>>, previous?: Data) {
  const reply = await atMost(3000, call)
  return reply?.ok ? reply.data : previous
}

/** The promotions on the me tab. They appear all at once, so that nothing moves away from under the user's finger. */
export function usePromotions() {
  const { userId, isSignedIn } = useSession()
  const place = usePlace()

  async function load(): Promise<Outcome<Promotions>> {
    const previous = data.value
    const { city, countryCode } = place
    const [regulars, invitations, fans, banners] = await Promise.all([
      isSignedIn ? dataInTime(getRegulars({ userId, locale: locale.value }), previous?.regulars) : undefined,
      isSignedIn ? dataInTime(getInvitations({ countryCode, city: encodeURIComponent(city) })) : undefined,
      dataInTime(getFanGroups({ userId }), previous?.fans),
      dataInTime(getBottomBanners({ platform: platform(), bannerType: 'page_me' }), previous?.banners),
    ])
    return { ok: true, data: { regulars, invitations, fans, banners } }
  }
  const { data } = useLoaded(load, { after: 'place', onReturn: true, isExtra: true })
  return data
}
