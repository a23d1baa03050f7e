import { sentence, t } from '@/locale'

/** In short, on which days of the week a voucher can be used. */
export function usableDays(days: readonly string[] | undefined) {
  if (!days || days.length > 7) return ''
  const when = days.length === 7
    ? sentence(days[0], t('rest.couponTo').toLowerCase(), days[6])
    : days.length > 2 ? `${days[0]},...,${days.at(-1)}` : days.join(',')
  return sentence(when, t('rest.couponAvailable'))
}
