import { locate, placeOf, useDefaultAddress, usePlace } from '@/app/place'
import { whenReady } from '@/app/session'

let wasFound = false

/**
 * Finds out where to deliver to: to the user's address, or else to where the phone is. It does so at every start, unless
 * the user has picked a place, and whenever there is none.
 */
export async function findPlace() {
  await whenReady()
  const place = usePlace()
  if (place.city && (wasFound || place.isPicked)) return
  const defaultAddress = useDefaultAddress()
  if (!defaultAddress.address?.countryCode) await defaultAddress.load()
  const found = defaultAddress.address?.countryCode ? placeOf(defaultAddress.address) : await locate()
  if (!found || place.isPicked) return
  place.set(found)
  wasFound = true
}
