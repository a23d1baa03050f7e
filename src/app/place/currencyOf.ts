import { useSystemConfig } from '../services/systemConfig'
import { currencyIn, usePlace } from './store'

/** The currency sign for the prices of a restaurant or shop, which may be in another country than the user. */
export const currencyOf = ({ countryCode }: { countryCode: string }) => currencyIn(countryCode) ?? usePlace().currency

/** The country where people pay in this currency. Where several have the same sign, it is the one in which the user is. */
export function countryOf(currencySign?: string) {
  const here = usePlace().countryCode
  const { countries } = useSystemConfig()
  const hasSign = (code: string) => [currencyIn(code), countries[code]?.currencySign].includes(currencySign)
  return !currencySign || hasSign(here) ? here : (Object.keys(countries).find(hasSign) ?? here)
}
