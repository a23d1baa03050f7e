import { countries, type Country } from './countries'

/**
 * A phone number as it was typed, pasted or filled in: its country, where it names one of these by its dial code, and
 * the number without it. Nothing is cut off: what is no number of the country stays as it is, for the rule to refuse.
 */
export function readPhone(text: string, country?: Country, known: readonly Country[] = countries) {
  const written = text
    .normalize('NFKC')
    .replace(/[^\d+]/g, '')
    .replace(/(?!^)\+/g, '')
    .replace(/^00/, '+')
  const named = known.find(({ dialCode }) => written.startsWith(dialCode))
  const number = named ? written.slice(named.dialCode.length) : written
  const own = named ?? country
  return { country: own, number: own?.dialsNoZero ? number : number.replace(/^0(?=\d)/, '') }
}
