import { useCheckoutMemory } from '@/app/checkoutMemory'
import { locate, placeOf, usePlace } from '@/app/place'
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
  const memory = useCheckoutMemory()
  if (!memory.addressInfo?.countryCode) await memory.loadAddress()
  const found = memory.addressInfo?.countryCode ? placeOf(memory.addressInfo) : await locate()
  if (!found || place.isPicked) return
  place.set(found)
  wasFound = true
}
