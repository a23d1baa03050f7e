import { sentence, t } from '@/locale'

/**
 * On which days of the week a voucher can be used, in short: of three to six days the first and the last, unless `all`.
 * `after` them stands that it can.
 */
export function usableDays(
  days: readonly string[] | undefined,
  { all = false, after = t('rest.couponAvailable') } = {},
) {
  if (!days || days.length > 7) return ''
  const when =
    days.length === 7
      ? sentence(days[0], t('rest.couponTo').toLowerCase(), days[6])
      : days.length > 2 && !all
        ? `${days[0]},...,${days.at(-1)}`
        : days.join(',').replace(/,(?=\p{Script=Latin})/gu, ', ')
  return sentence(when, after)
}
