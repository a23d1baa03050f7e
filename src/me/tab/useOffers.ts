import type { AdBanner } from '@/app/ads'
import { usePlace } from '@/app/place'
import { findPlace } from '@/app/place/findPlace'
import type { Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import type { Outcome } from '@/components/list/useAsking'
import { useLoaded } from '@/components/list/useLoaded'
import { getFanGroups, type FanGroups } from '@/home/fans/services'
import { getRegulars, type Regulars } from '@/home/ranking/services'
import { platform } from '@/kit/device/phone'
import { aWhile } from '@/kit/timing'
import { locale } from '@/locale'
import { getInvitations } from '@/membership/services'
import { getBottomBanners } from '@/orders/services'

interface Offers {
  /** Where the user orders again and again. */
  regulars?: Regulars
  /** Whoever gets any can invite friends. */
  invitations?: AdBanner[]
  fans?: FanGroups
  banners?: AdBanner[]
}

/** An answer that comes too late, or not at all, is that from before. */
async function inTime<Data>(asked: Promise<Reply<Data>>, before?: Data) {
  const reply = await Promise.race([asked, aWhile()])
  return reply?.ok ? reply.data : before
}

/** What not everybody has. All of it comes at once, so that nothing moves away from under a finger. */
export function useOffers() {
  const { userId, isSignedIn } = useSession()
  const place = usePlace()

  async function ask(): Promise<Outcome<Offers>> {
    const before = data.value
    const { city, countryCode } = place
    const [regulars, invitations, fans, banners] = await Promise.all([
      isSignedIn ? inTime(getRegulars({ userId, locale: locale.value }), before?.regulars) : undefined,
      isSignedIn ? inTime(getInvitations({ countryCode, city: encodeURIComponent(city) })) : undefined,
      inTime(getFanGroups({ userId }), before?.fans),
      inTime(getBottomBanners({ platform: platform(), bannerType: 'page_me' }), before?.banners),
    ])
    return { ok: true, data: { regulars, invitations, fans, banners } }
  }
  const { data } = useLoaded(ask, { after: findPlace, onReturn: true })
  return data
}
