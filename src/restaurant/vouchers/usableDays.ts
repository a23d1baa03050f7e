import { lg, t } from '@/locale'

/** In short, on which days of the week a voucher can be used. */
export function usableDays(days: readonly string[] | undefined) {
  if (!days || days.length > 7) return ''
  const words = days.length === 7
    ? [days[0]!, t('rest.couponTo'), days[6]!]
    : [days.length > 2 ? `${days[0]},...,${days.at(-1)}` : days.join(',')]
  return [...words, t('rest.couponAvailable')].map((word) => word.trim()).join(lg.value === 'zh' ? '' : ' ').trim()
}
