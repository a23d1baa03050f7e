import { language, sentence, t } from '@/locale'
import { dateInWords } from '@/locale/dates'

const weekdays = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun']

/** The services name the weekdays in English and Chinese only. */
function inOwnLanguage(day: string) {
  const index = weekdays.indexOf(day)
  if (language.value !== 'vn' || index < 0) return day
  const aMonday = Date.UTC(2024, 0, 1)
  return dateInWords(new Date(aMonday + index * 86_400_000), { weekday: 'short' })
}

/**
 * The weekdays on which a voucher can be used. Of three to six days only the first and the last are named, unless `all`.
 * `ending` follows the days.
 */
export function usableDays(
  named: readonly string[] | undefined,
  { all = false, ending = t('rest.couponAvailable') } = {},
) {
  if (!named || named.length > 7) return ''
  const days = named.map(inOwnLanguage)
  const when =
    days.length === 7
      ? sentence(days[0], t('rest.couponTo').toLowerCase(), days[6])
      : days.length > 2 && !all
        ? `${days[0]},...,${days.at(-1)}`
        : days.join(',').replace(/,(?=\p{Script=Latin})/gu, ', ')
  return sentence(when, ending)
}
