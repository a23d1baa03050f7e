import { useCheckoutMemory } from '@/app/checkoutMemory'
import { locate, placeOf, usePlace } from '@/app/place'
import { whenReady } from '@/app/session'

/** Finds out where to deliver to, unless the app knows it: the user's address, or else where the phone is. */
export async function findPlace() {
  await whenReady()
  const place = usePlace()
  if (place.city) return
  const address = await useCheckoutMemory().findAddress()
  const found = address ? placeOf(address) : await locate()
  if (found && !place.city) place.set(found)
}
