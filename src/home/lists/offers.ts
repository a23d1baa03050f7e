import type { ListedRestaurant, PromotionTier } from '@/app/shops'
import { localized } from '@/locale'
import { promotionTags } from '@/restaurant/promotionTags'

/** The discount on a first order at the restaurant, if any. */
export function firstOrderDeductOf({ promotion }: ListedRestaurant) {
  const tiers = promotion?.content ?? []
  const tier = promotion?.type === 'firstOrderDeduct' ? tiers[0] : tiers.find(({ type }) => type === 'firstOrderDeduct')
  return tier?.deductAmount || undefined
}

/** The restaurant's offers, those for new users first. Several of its fields may name the same offer. */
export function offersOf(restaurant: ListedRestaurant) {
  const { promotion, selfPickupLabel = '', manualPromotionDesc = '' } = restaurant
  const tiersOf = (kind: PromotionTier['type']) =>
    promotion?.content?.filter(({ type }) => type === kind).map((tier) => localized(tier, 'name')) ?? []
  const forNewUsers = tiersOf('firstOrderDeduct')
  const offers = new Set([
    ...forNewUsers,
    selfPickupLabel,
    ...tiersOf('reachAmountDiscount'),
    ...tiersOf('reachAmountDeduct'),
    ...manualPromotionDesc.split('，'),
    ...promotionTags(restaurant),
  ])
  return { offers: [...offers].filter(Boolean), hasForNewUsers: forNewUsers.some(Boolean) }
}
