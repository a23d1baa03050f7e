import { countries, findCountry, type Country } from './countries'

/**
 * Splits a typed or pasted phone number into its country and the number without the dial code. Digits that don't fit the
 * country aren't cut off, so that the country's rule can refuse them.
 */
export function readPhone(text: string, country?: Country, candidates: readonly Country[] = countries) {
  const written = text
    .normalize('NFKC')
    .replace(/[^\d+]/g, '')
    .replace(/(?!^)\+/g, '')
    .replace(/^00/, '+')
  const named = candidates.find(({ dialCode }) => written.startsWith(dialCode))
  const number = named ? written.slice(named.dialCode.length) : written
  const own = named ?? country
  return { country: own, number: own?.dialsNoZero ? number : number.replace(/^0(?=\d)/, '') }
}

/** The country of a user's own phone. The services may only know it by the dial code of the number. */
export const countryOfUser = ({ countryCode, phoneNumber = '' }: { countryCode?: string; phoneNumber?: string }) =>
  findCountry(countryCode) ?? countries.find(({ dialCode }) => phoneNumber.startsWith(dialCode))
