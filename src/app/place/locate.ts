import { getPosition } from '@/kit/device/position'
import { endpoint } from '../http'
import { useSession } from '../session/store'
import type { AddressInfo } from './address'
import { placeOf, usePlace, type Place } from './store'

export interface Located {
  city?: string
  cityCode?: string
  country?: string
  countryCode?: string
  /** What the services propose: a saved address, which has its id, or what they know of the spot. */
  deliveryAddress?: AddressInfo
}

export const askWhere = endpoint<{ markers: Partial<Place>; userId: number; isLocate: 'Y' | 'N' }, Located>({
  base: 'apiAddress', get: 'user/location/locate', quiet: true,
})

/** Finds out where the phone is, or nothing where the services don't know. The app's own place stays as it is. */
export async function locate({ anew = false } = {}): Promise<Partial<Place> | undefined> {
  const place = usePlace()
  const here = (await getPosition({ now: anew })) ?? { latitude: place.latitude, longitude: place.longitude }
  const reply = await askWhere({
    markers: { ...place.$state, ...here },
    userId: useSession().userId,
    isLocate: anew ? 'Y' : 'N',
  })
  return reply.ok && reply.data?.countryCode ? locatedPlace(here, reply.data) : undefined
}

function locatedPlace(here: Pick<Place, 'latitude' | 'longitude'>, located: Located): Partial<Place> {
  const { city = '', cityCode = '', country = '', countryCode = '' } = located
  const address = { ...here, countryCode, ...located.deliveryAddress }
  return {
    ...placeOf(address),
    city, cityCode, country, countryCode,
    ...(!address.addressId && { ...here, addressInfo: undefined, tempAddress: address }),
  }
}
