import { discountFor } from '@/app/money'
import type { Restaurant } from '@/app/shops'
import { locale, t } from '@/locale'

/** What a restaurant offers, in the words of its tags. An offer without any in the reader's language is left out. */
export function promotionTags({
  saasDeliveryFeeSubsidy,
  promotions,
  reserveDiscount,
  canReserve,
}: Partial<Restaurant>) {
  const offers = [...(saasDeliveryFeeSubsidy?.stepList ?? []), ...(promotions?.flatMap(({ content }) => content) ?? [])]
  const tags = offers.map(({ name, nameEn }) => (locale.value === 'zh-CN' ? name : nameEn))
  if (reserveDiscount && canReserve === 1) {
    tags.push(t('fixed.reservedTables', { off: discountFor(reserveDiscount / 10) }))
  }
  return tags.filter(Boolean)
}
