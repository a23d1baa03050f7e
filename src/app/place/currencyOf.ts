import { currencyIn, usePlace } from './store'

/** The currency sign for the prices of a restaurant or shop, which may be in another country than the user. */
export const currencyOf = ({ countryCode }: { countryCode: string }) => currencyIn(countryCode) ?? usePlace().currency
