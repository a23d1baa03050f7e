import { usePlace } from './store'

/** Users who open a link to a restaurant or shop, and have no place yet, order in its city. */
export function chooseCityOf({ countryCode, city }: { countryCode: string; city: string }) {
  const place = usePlace()
  if (!place.city) place.set({ countryCode, city, address: city })
}
