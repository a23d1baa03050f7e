import { isSameCountry, placeOf, usePlace } from '@/app/place'
import type { Order } from '../profile'
import { ways } from '../ways'

/**
 * Moves the app to the address of an order, or to the country where the user fetches it, since they also pay there. Call
 * this only when the order is sent.
 */
export function moveToOrder({ draft: { address, way }, shops: [shop] }: Order) {
  const place = usePlace()
  const { hasRider, isFetched } = ways[way]
  const isHere = ({ countryCode, city }: { countryCode?: string; city?: string }) =>
    (!countryCode || isSameCountry(countryCode, place.countryCode)) && (!city || city === place.city)

  if (hasRider && address && !isHere(address)) place.set(placeOf(address))
  if (isFetched && shop && !isHere({ countryCode: shop.countryCode })) {
    place.set({ countryCode: shop.countryCode, city: shop.city })
  }
}
