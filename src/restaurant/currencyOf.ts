import { usePlace } from '@/app/place'
import type { Restaurant } from '@/app/shops'
import { useSystemConfig } from '@/app/systemConfig'

/** The sign of the money that a restaurant takes. */
export function currencyOf({ countryCode }: Restaurant) {
  const sign = useSystemConfig().countries[countryCode]?.currencySign ?? usePlace().currency
  return countryCode === 'SG' && sign === '$' ? 'S$' : sign
}
