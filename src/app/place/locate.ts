import { getPosition, type Position } from '@/kit/device/position'
import { PATIENCE } from '@/kit/timing'
import { endpoint } from '../services/http'
import { useSession } from '../session/store'
import { addressNumbers, type AddressInfo } from './address'
import { placeOf, usePlace, type Place } from './store'

interface Located {
  city?: string
  cityCode?: string
  country?: string
  countryCode?: string
  /** The saved address that the user is at, or what the services know about the position. */
  deliveryAddress?: AddressInfo
}

export const getPlaceAt = endpoint<{ markers: Partial<Place>; userId: number; isLocate: 'Y' | 'N' }, Located>({
  base: 'apiAddress',
  get: 'user/location/locate',
  numbers: addressNumbers,
  quiet: true,
  patience: PATIENCE,
})

/**
 * Finds out where the phone is, without changing the app's place. If the user doesn't share their position and has no
 * address yet, the result is only a guessed city. Returns `undefined` if the services don't know either.
 */
export const locate = async () => placeAt(await getPosition())

/** Finds out what is at a position of the phone, without changing the app's place. Without a position, the city is a guess. */
export async function placeAt(position?: Position, fresh = false): Promise<Partial<Place> | undefined> {
  const place = usePlace()
  const here = position ?? { latitude: place.latitude, longitude: place.longitude }
  const reply = await getPlaceAt({
    markers: { ...place.$state, ...here },
    userId: useSession().userId,
    isLocate: fresh ? 'Y' : 'N',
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
