import { usePlace } from '@/app/place'
import { countries } from '@/app/place/countries'
import { currencyOf } from '@/app/place/currencyOf'
import { clockAt, timeUntil } from '@/app/time'
import { dateInWords } from '@/locale/dates'

/**
 * The country of a restaurant of which only its money is known: the user's own, where that has the same. Singapore's dollars
 * may come without their S.
 */
function countryWith(currency: string) {
  const codes = [usePlace().countryCode, ...countries.map(({ code }) => code)]
  return codes.find((countryCode) => currencyOf({ countryCode }).endsWith(currency))
}

/** Whether vouchers can't be used any more. Their last moment is one of the restaurant's country. */
export const isOver = (deadline: string, currency: string, now: Date) =>
  !(timeUntil(deadline, now, countryWith(currency)) > 0)

/** The last day on which they can be used. */
export const lastDay = (deadline: string) =>
  dateInWords(clockAt(deadline), { day: 'numeric', month: 'short', year: 'numeric' })
