import type { Promotion, PromotionTier, Restaurant, TaggedPromotion } from '@/app/shops'
import { chineseOf, englishOf } from '../../server/language.ts'

/**
 * A deal: its kind, the amount from which it counts, what it takes off, and its name. For discounts `off` is the part that is
 * left to pay: 0.9 is 10 % off.
 */
export type Deal = [
  kind:
    | PromotionTier['type']
    | 'sixYuanWholeIsland'
    | 'manualPromotionDesc'
    | 'inviteDiscount'
    | 'saas'
    | 'memberDiscount',
  from: number,
  off: number,
  name: string,
]

const isTier = (deal: Deal): deal is [PromotionTier['type'], number, number, string] => /Deduct|Amount/.test(deal[0])

const namesOf = (name: string) => ({ name: chineseOf(name), nameEn: englishOf(name) })

function promotionOf(deals: Deal[]): Promotion | undefined {
  const content = deals.filter(isTier).map(([type, minTarget, off, name]): PromotionTier => ({
    type,
    minTarget,
    discount: type.includes('Discount') ? off : undefined,
    deductAmount: type.includes('Discount') ? undefined : off,
    category: type.endsWith('DeliveryFee') ? 'deliveryfee' : undefined,
    name: chineseOf(name),
    nameEn: englishOf(name),
  }))
  if (!content.length) return
  const main = content.find(({ type }) => type !== 'firstOrderDeduct')?.type.replace('DeliveryFee', '')
  const isForFirstOrder = content.some(({ type }) => type === 'firstOrderDeduct')
  const type = main && isForFirstOrder ? main.replace('reach', 'firstOrderReach') : (main ?? 'firstOrderDeduct')
  const desc = [content.map(({ nameEn }) => nameEn), content.map(({ name }) => name)].join(' ')
  return { type: type as Promotion['type'], desc, content }
}

/** The names of the deals that are labels: those outside the promotion, without the one for members. */
export const labelsOf = (deals: Deal[]) =>
  deals.filter((deal) => !isTier(deal) && deal[0] !== 'memberDiscount').map(([, , , name]) => name)

/** The fields of a restaurant's record that tell of its deals. */
export function dealsOf(deals: Deal[]): Partial<Restaurant> {
  const nameOf = (ofKind: Deal[0]) => deals.find(([kind]) => kind === ofKind)?.[3]
  const subsidies = deals.filter(([kind]) => kind === 'saas')
  const forMembers = nameOf('memberDiscount')
  return {
    promotion: promotionOf(deals),
    promotions: deals
      .filter(([kind]) => kind !== 'saas' && kind !== 'memberDiscount')
      .map(([promotion, minTargetCustomer, , name]): TaggedPromotion => ({
        promotion,
        content: [{ minTargetCustomer, name: chineseOf(name), nameEn: englishOf(name) }],
      })),
    saasDeliveryFeeSubsidy: subsidies.length ? { stepList: subsidies.map(([, , , name]) => namesOf(name)) } : undefined,
    memberPromotion: forMembers === undefined ? undefined : { desc: forMembers },
    manualPromotionDesc: nameOf('manualPromotionDesc'),
    selfPickupLabel: nameOf('inviteDiscount'),
  }
}
