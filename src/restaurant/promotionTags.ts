import { discountFor } from '@/app/money'
import type { Restaurant } from '@/app/shops'
import { locale, t } from '@/locale'

type Offers = Partial<Pick<Restaurant, 'canReserve' | 'promotions' | 'reserveDiscount' | 'saasDeliveryFeeSubsidy'>>

/** What is taken off for those who book a table, in words. 8.5 means that they pay 85%. */
export const tableOffer = (reserveDiscount?: number) =>
  reserveDiscount && reserveDiscount < 10 ? t('fixed.reservedTables', { off: discountFor(reserveDiscount / 10) }) : ''

/** The texts of a restaurant's offers. Offers without a text in the reader's language are left out. */
export function promotionTags({ saasDeliveryFeeSubsidy, promotions, reserveDiscount, canReserve }: Offers) {
  const offers = [
    ...(saasDeliveryFeeSubsidy?.stepList ?? []),
    ...(promotions?.flatMap(({ content = [] }) => content) ?? []),
  ]
  const tags = offers.map(({ name, nameEn }) => (locale.value === 'zh-CN' ? name : nameEn))
  if (canReserve === 1) tags.push(tableOffer(reserveDiscount))
  return tags.filter(Boolean)
}
