import { sentence, t } from '@/locale'

/**
 * The weekdays on which a voucher can be used. Of three to six days only the first and the last are named, unless `all`.
 * `ending` follows the days.
 */
export function usableDays(
  days: readonly string[] | undefined,
  { all = false, ending = t('rest.couponAvailable') } = {},
) {
  if (!days || days.length > 7) return ''
  const when =
    days.length === 7
      ? sentence(days[0], t('rest.couponTo').toLowerCase(), days[6])
      : days.length > 2 && !all
        ? `${days[0]},...,${days.at(-1)}`
        : days.join(',').replace(/,(?=\p{Script=Latin})/gu, ', ')
  return sentence(when, ending)
}
