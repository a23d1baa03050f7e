import type { MemberCardPrice } from '@/app/memberCards'
import { hasMemberCard } from '@/app/ownMemberCards'
import { usePlace } from '@/app/place'
import { mapReply, type Reply } from '@/app/services/http'
import type { PayType } from '@/checkout/pay/choose/payTypes'
import { getPayTypesIfAny } from '@/checkout/pay/services'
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
  isHeld: boolean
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

/** A card that the user doesn't have. */
async function findCardOnSale({ type, isRedeemed }: WhichCard): Promise<Reply<Card>> {
  const ofCard = { memberCardType: type }
  // The user may be in another country when the answers come.
  const { currency } = usePlace()
  const [card, plans, payTypes, unpaid] = await Promise.all([
    getMemberCard(ofCard),
    getPlans(ofCard),
    findPayTypes(),
    getUnpaidPlan(ofCard, { inBackground: true }),
  ])
  if (!plans.ok) return plans
  if (!payTypes.ok) return payTypes
  return mapReply(card, (card) => ({
    type,
    isRedeemed,
    benefits: card ?? {},
    currency,
    plans: arrangePlans(plans.data, type, payTypes.data),
    payTypes: payTypes.data,
    month: card?.priceInfo,
    isFirst: card?.priceInfo?.first ?? false,
    unpaid: (unpaid.ok && unpaid.data) || undefined,
  }))
}

export async function findCard(which: WhichCard): Promise<Reply<Card>> {
  const { type: memberCardType, hasOwnDeals, isHeld, isRedeemed } = which
  const { currency } = usePlace()
  const notForSale = { type: memberCardType, isRedeemed, currency, plans: [], payTypes: [] }

  // Only the services know whether a month for a code still counts as the membership.
  const member = isRedeemed ? await hasMemberCard({ memberCardType }, { inBackground: true }) : undefined
  if (member?.ok ? member.data : isHeld) {
    const ask = hasOwnDeals ? getHeldCardWithDeals : getHeldCard
    return mapReply(await ask({ memberCardType }), (held) => ({ ...notForSale, held, benefits: held }))
  }
  if (!hasOwnDeals) return findCardOnSale(which)
  return mapReply(await getMemberCardWithDeals({ memberCardType }), (benefits) => ({
    ...notForSale,
    benefits: benefits ?? {},
  }))
}
