import { useSystemConfig } from '../services/systemConfig'
import { usePlace } from '.'

/** The sign of the money that a restaurant or shop takes, wherever the user is. */
export function currencyOf({ countryCode }: { countryCode: string }) {
  const sign = useSystemConfig().countries[countryCode]?.currencySign ?? usePlace().currency
  return countryCode === 'SG' && sign === '$' ? 'S$' : sign
}
