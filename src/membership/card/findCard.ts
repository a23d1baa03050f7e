import type { MemberCardPrice } from '@/app/memberCards'
import { getMemberCardPrice, hasMemberCard } from '@/app/ownMemberCards'
import { usePlace } from '@/app/place'
import { mapReply } from '@/app/services/http'
import { useSession } from '@/app/session'
import type { PayType } from '@/checkout/pay/choose/payTypes'
import { getPayTypesIfAny } from '@/checkout/pay/services'
import type { Outcome } from '@/components/list/outcome'
import { locale } from '@/locale'
import { arrangePlans, type ArrangedPlan } from '../purchase/plans'
import {
  getHeldCard,
  getHeldCardWithDeals,
  getMemberCard,
  getMemberCardWithDeals,
  getPlans,
  getUnpaidPlan,
  type CardWithDeals,
  type HeldCard,
  type UnpaidPlan,
} from '../services'
import type { SoldCardType } from './cardToShow'

/** A card with all that its user can do with it. */
export interface Card {
  type: SoldCardType
  benefits: CardWithDeals
  /** The money of its prices. */
  currency: string
  /** What the user has bought. */
  held?: HeldCard
  /** Only an invitation code pays for it. */
  isRedeemed: boolean
  /** What the user can buy. */
  plans: ArrangedPlan[]
  payTypes: PayType[]
  /** What a month costs by itself, and at first if it is renewed. */
  month?: MemberCardPrice
  /** The user never had this card. Missing where it isn't sold. */
  isFirst?: boolean
  unpaid?: UnpaidPlan
}

interface WhichCard {
  type: SoldCardType
  /** Missing if nobody knows. */
  isHeld?: boolean
  isRedeemed: boolean
  /** The card comes with deals of its own, and can't be bought. */
  hasOwnDeals?: boolean
}

/** What the services offer unless they say otherwise. */
const usualPayTypes: PayType[] = [{ payTypeCode: 'CREDITCARD_PAY' }]

const findPayTypes = async () =>
  mapReply(await getPayTypesIfAny({ locale: locale.value }, { inBackground: true }), ({ payTypeList }) =>
    payTypeList?.length ? payTypeList : usualPayTypes,
  )

/** What a month costs, if the card itself doesn't say it. */
async function findMonth(ofCard: { memberCardType: SoldCardType }) {
  const reply = await getMemberCardPrice({ billCycle: 'monthly', ...ofCard }, { inBackground: true })
  return reply.ok ? reply.data : undefined
}

/** A card that the user doesn't have. */
async function findCardOnSale({ type, isRedeemed }: WhichCard): Promise<Outcome<Card>> {
  const ofCard = { memberCardType: type }
  // The user may be in another country when the answers come.
  const { countryCode, currency } = usePlace()
  // The services would answer that nothing is sold there.
  if (!countryCode) return { ok: false }
  const [card, plans, payTypes, unpaid] = await Promise.all([
    getMemberCard(ofCard),
    getPlans(ofCard),
    findPayTypes(),
    getUnpaidPlan(ofCard, { inBackground: true }),
  ])
  if (!card.ok) return card
  if (!plans.ok) return plans
  if (!payTypes.ok) return payTypes
  const month = card.data.priceInfo ?? (await findMonth(ofCard))
  return mapReply(card, (benefits) => ({
    type,
    isRedeemed,
    benefits,
    currency,
    plans: arrangePlans(plans.data, type, payTypes.data),
    payTypes: payTypes.data,
    month,
    isFirst: month?.first ?? false,
    unpaid: (unpaid.ok && unpaid.data) || undefined,
  }))
}

export async function findCard(which: WhichCard): Promise<Outcome<Card>> {
  const { type: memberCardType, hasOwnDeals, isHeld, isRedeemed } = which
  const { currency } = usePlace()
  const notForSale = { type: memberCardType, isRedeemed, currency, plans: [], payTypes: [] }

  // A month for a code counts as the membership, too.
  const mayHoldIt = !isHeld && useSession().isSignedIn
  const member = mayHoldIt ? await hasMemberCard({ memberCardType }, { inBackground: true }) : undefined
  if (member && !member.ok && isHeld === undefined) return member
  if (isHeld || (member?.ok && member.data)) {
    const ask = hasOwnDeals ? getHeldCardWithDeals : getHeldCard
    return mapReply(await ask({ memberCardType }), (held) => ({ ...notForSale, held, benefits: held }))
  }
  if (!hasOwnDeals) return findCardOnSale(which)
  return mapReply(await getMemberCardWithDeals({ memberCardType }), (benefits) => ({
    ...notForSale,
    benefits: benefits ?? {},
  }))
}
