import type { AdBanner } from '@/app/ads'
import { usePlace } from '@/app/place'
import type { Reply } from '@/app/services/http'
import { useSession } from '@/app/session'
import type { Flag } from '@/app/shops'
import type { Outcome } from '@/components/list/outcome'
import { useLoaded } from '@/components/list/useLoaded'
import { locale } from '@/locale'
import { getInvitations } from '../services'
import { getCampaignStatus, getMemberBanners, getMemberPromotions, type MemberPromotions } from './services'

interface ZoneOffers {
  banners?: AdBanner[]
  campaign?: { activityStatus: Flag }
  promotions?: MemberPromotions
  canInvite: boolean
}

async function dataOf<Data>(call: Promise<Reply<Data>>, previous?: Data) {
  const reply = await call
  return reply.ok ? reply.data : previous
}

/** What the Double 11 zone offers besides the vouchers. What can't be loaded is left out, or stays as it was. */
export function useZoneOffers() {
  const place = usePlace()

  async function load(): Promise<Outcome<ZoneOffers>> {
    const { city, countryCode } = place
    const user = { userId: useSession().userId, locale: locale.value }
    const previous = data.value
    const [banners, campaign, promotions, invitations] = await Promise.all([
      dataOf(getMemberBanners(user), previous?.banners),
      dataOf(getCampaignStatus({ locale: locale.value }), previous?.campaign),
      dataOf(getMemberPromotions({ ...user, countryCode, markers: place.$state }), previous?.promotions),
      dataOf(getInvitations({ countryCode, city: encodeURIComponent(city) })),
    ])
    return { ok: true, data: { banners, campaign, promotions, canInvite: Boolean(invitations?.length) } }
  }
  const { data } = useLoaded(load, { after: ['signIn', 'place'], onReturn: true, isExtra: true })
  return data
}
