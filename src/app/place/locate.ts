import { getPosition } from '@/kit/device/position'
import { endpoint } from '../services/http'
import { useSession } from '../session/store'
import type { AddressInfo } from './address'
import { placeOf, usePlace, type Place } from './store'

interface Located {
  city?: string
  cityCode?: string
  country?: string
  countryCode?: string
  /** What the services propose: a saved address, which has its id, or what they know of the spot. */
  deliveryAddress?: AddressInfo
}

export const askWhere = endpoint<{ markers: Partial<Place>; userId: number; isLocate: 'Y' | 'N' }, Located>({
  base: 'apiAddress',
  get: 'user/location/locate',
  quiet: true,
})

/**
 * Finds out where the phone is, or nothing where the services don't know. The app's own place stays as it is. Of who
 * doesn't let the app know, and has had no address yet, only the city is guessed.
 */
export async function locate({ anew = false } = {}): Promise<Partial<Place> | undefined> {
  const place = usePlace()
  const position = await getPosition({ now: anew })
  const here = position ?? { latitude: place.latitude, longitude: place.longitude }
  const reply = await askWhere({
    markers: { ...place.$state, ...here },
    userId: useSession().userId,
    isLocate: anew ? 'Y' : 'N',
  })
  if (!reply.ok || !reply.data?.countryCode) return
  const { city = '', cityCode = '', country = '', countryCode, deliveryAddress } = reply.data
  const located = { city, cityCode, country, countryCode }
  const hasAddress = place.hasPosition && place.address !== place.city
  if (!position && !hasAddress) return { ...located, address: city }

  const address: AddressInfo = { ...here, countryCode, ...deliveryAddress }
  const isSaved = Boolean(address.addressId)
  return {
    ...placeOf(address),
    ...located,
    ...(!isSaved && { ...here, addressInfo: undefined, tempAddress: address }),
  }
}
