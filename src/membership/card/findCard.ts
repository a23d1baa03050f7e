import type { MemberCardType } from '@/app/memberCards'
import { usePlace } from '@/app/place'
import { mapReply, type Reply } from '@/app/services/http'
import type { PayType } from '@/checkout/pay/choose/payTypes'
import { getPayTypes } from '@/checkout/pay/services'
import { locale } from '@/locale'
import { arrangePlans } from '../purchase/plans'
import {
  getHeldCard,
  getMemberCard,
  getPlans,
  getUnpaidPlan,
  type CardBenefits,
  type HeldCard,
  type Plan,
  type UnpaidPlan,
} from '../services'

/** A card with all that its user can do with it. */
export interface Card {
  type: MemberCardType
  benefits: CardBenefits
  /** The money of its prices. */
  currency: string
  /** What the user has bought. */
  held?: HeldCard
  /** What the user can buy. */
  plans: Plan[]
  payTypes: PayType[]
  /** What a month cost before. */
  originPrice?: number
  /** The user never had this card. */
  isFirst: boolean
  unpaid?: UnpaidPlan
}

const nothingToBuy = { plans: [], payTypes: [], isFirst: false }

async function findCardOnSale(type: MemberCardType): Promise<Reply<Card>> {
  const ofCard = { memberCardType: type }
  // The user may be in another country when the answers come.
  const { currency } = usePlace()
  const [card, plans, offered, unpaid] = await Promise.all([
    getMemberCard(ofCard),
    getPlans(ofCard),
    getPayTypes({ locale: locale.value }, { silent: true }),
    getUnpaidPlan(ofCard, { silent: true }),
  ])
  if (!plans.ok) return plans
  // Without the ways to pay, nobody knows whether a subscription is for sale.
  if (!offered.ok) return offered
  const payTypes = offered.data?.payTypeList ?? []
  return mapReply(card, (card) => ({
    type,
    benefits: card ?? {},
    currency,
    plans: arrangePlans(plans.data ?? [], type, payTypes),
    payTypes,
    originPrice: card?.priceInfo?.originPrice,
    isFirst: card?.priceInfo?.first ?? false,
    unpaid: (unpaid.ok && unpaid.data) || undefined,
  }))
}

const findHeldCard = async (type: MemberCardType): Promise<Reply<Card>> =>
  mapReply(await getHeldCard({ memberCardType: type }), (held) => ({
    ...nothingToBuy,
    type,
    held,
    benefits: held,
    currency: held.currencySign ?? usePlace().currency,
  }))

export const findCard = (type: MemberCardType, isHeld: boolean) => (isHeld ? findHeldCard(type) : findCardOnSale(type))
