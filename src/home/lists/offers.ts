import type { ListedRestaurant, PromotionTier } from '@/app/shops'
import { localized } from '@/locale'
import { promotionTags } from '@/restaurant/promotionTags'

/** What a first order at the restaurant saves; nothing where it saves nothing. */
export function firstOrderDeduct({ promotion }: ListedRestaurant) {
  const tiers = promotion?.content ?? []
  const tier = promotion?.type === 'firstOrderDeduct' ? tiers[0] : tiers.find(({ type }) => type === 'firstOrderDeduct')
  return tier?.deductAmount || undefined
}

/** What the restaurant offers, to new users first: each once, however many of its records tell of it. */
export function offersOf(restaurant: ListedRestaurant) {
  const { promotion, selfPickupLabel = '', manualPromotionDesc = '' } = restaurant
  const tiers = (wanted: PromotionTier['type']) =>
    promotion?.content?.filter(({ type }) => type === wanted).map((tier) => localized(tier, 'name')) ?? []
  const forNewUsers = tiers('firstOrderDeduct')
  const offers = new Set([
    ...forNewUsers,
    selfPickupLabel,
    ...tiers('reachAmountDiscount'),
    ...tiers('reachAmountDeduct'),
    ...manualPromotionDesc.split('，'),
    ...promotionTags(restaurant),
  ])
  return { offers: [...offers].filter(Boolean), hasForNewUsers: forNewUsers.some(Boolean) }
}
