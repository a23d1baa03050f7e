import type { Promotion, PromotionTier, TaggedPromotion } from '@/app/shops'
import { joinTexts, type Text } from '../../server/language.ts'
import { textOf } from './textOf.ts'

/**
 * A deal: its kind, the amount from which it counts, what it takes off, and its name. For discounts `off` is the part that is
 * left to pay: 0.9 is 10 % off.
 */
export type Deal = [kind: DealKind, from: number, off: number, name: Text]

/** A deal in the catalogue's data. */
export type DealRow = [kind: DealKind, from: number, off: number, name: string]

type DealKind =
  | PromotionTier['type']
  | 'sixYuanWholeIsland'
  | 'manualPromotionDesc'
  | 'inviteDiscount'
  | 'saas'
  | 'memberDiscount'

export const dealOf = ([kind, from, off, name]: DealRow): Deal => [kind, from, off, textOf(name)]

const isTier = (deal: Deal): deal is [PromotionTier['type'], number, number, Text] => /Deduct|Amount/.test(deal[0])

const namesOf = ({ en, zh }: Text) => ({ name: zh, nameEn: en })

function promotionOf(deals: Deal[]) {
  const tiers = deals.filter(isTier)
  const content = tiers.map(([type, minTarget, off, name]): PromotionTier => ({
    type,
    minTarget,
    discount: type.includes('Discount') ? off : undefined,
    deductAmount: type.includes('Discount') ? undefined : off,
    category: type.endsWith('DeliveryFee') ? 'deliveryfee' : undefined,
    ...namesOf(name),
  }))
  if (!content.length) return
  const main = content.find(({ type }) => type !== 'firstOrderDeduct')?.type.replace('DeliveryFee', '')
  const isForFirstOrder = content.some(({ type }) => type === 'firstOrderDeduct')
  const type = main && isForFirstOrder ? main.replace('reach', 'firstOrderReach') : (main ?? 'firstOrderDeduct')
  return { type: type as Promotion['type'], desc: joinTexts(tiers.map(([, , , name]) => name)), content }
}

/** The names of the deals that are labels: those outside the promotion, without the one for members. */
export const labelsOf = (deals: Deal[]) =>
  deals.filter((deal) => !isTier(deal) && deal[0] !== 'memberDiscount').map(([, , , name]) => name)

/** The fields of a restaurant's record that tell of its deals. */
export function dealsOf(deals: Deal[]) {
  const nameOf = (ofKind: Deal[0]) => deals.find(([kind]) => kind === ofKind)?.[3]
  const subsidies = deals.filter(([kind]) => kind === 'saas')
  const forMembers = nameOf('memberDiscount')
  return {
    promotion: promotionOf(deals),
    promotions: deals
      .filter(([kind]) => kind !== 'saas' && kind !== 'memberDiscount')
      .map(([promotion, minTargetCustomer, , name]): TaggedPromotion => ({
        promotion,
        content: [{ minTargetCustomer, ...namesOf(name) }],
      })),
    saasDeliveryFeeSubsidy: subsidies.length ? { stepList: subsidies.map(([, , , name]) => namesOf(name)) } : undefined,
    memberPromotion: forMembers && { desc: forMembers },
    manualPromotionDesc: nameOf('manualPromotionDesc'),
    selfPickupLabel: nameOf('inviteDiscount'),
  }
}
