import { useSystemConfig } from '../services/systemConfig'
import { usePlace } from '.'

/** The currency sign for the prices of a restaurant or shop, which may be in another country than the user. */
export function currencyOf({ countryCode }: { countryCode: string }) {
  const sign = useSystemConfig().countries[countryCode]?.currencySign ?? usePlace().currency
  return countryCode === 'SG' && sign === '$' ? 'S$' : sign
}
