import type { MessageKey } from '@/locale'

/** The promotions that lists can be filtered by. Links name one by its index in this list. */
const names = {
  firstOrderDeduct: 'rest.promo.fstTimeDeals',
  reachAmountDeduct: 'rest.promo.moneyOff',
  reachAmountDiscount: 'rest.promo.discount',
  manualPromotionDesc: 'rest.promo.giftWithPurchase',
  inviteDiscount: 'rest.promo.inviteDiscount',
  reachAmountDeductDeliveryFee: 'rest.promo.moneyOffDelivery',
  sixYuanWholeIsland: 'rest.promo.liuDelivery',
  SAAS: 'rest.promo.qiDelivery',
  canReserve: 'rest.promo.reservations',
  newRestaurant: 'rest.page.news',
} satisfies Record<string, MessageKey>

export type PromotionType = keyof typeof names | 'all'

export const promotionNames: Record<PromotionType, MessageKey> = { ...names, all: 'rest.promo.all' }

export const allPromotions = Object.keys(names) as PromotionType[]

/** Terms that are shown while the list is filtered by the promotion. */
export const promotionNotices: Partial<Record<PromotionType, MessageKey>> = {
  sixYuanWholeIsland: 'sass.tipSix.value',
  SAAS: 'sass.tipSelf.value',
}
