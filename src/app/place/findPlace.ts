import { getPosition } from '@/kit/device/position'
import { useSession, whenReady } from '../session'
import { locate, placeOf, useDefaultAddress, usePlace } from '.'

let wasFound = false
let hasAskedPhone = false
let search: Promise<void> | undefined

/**
 * Everything that depends on the place waits for this. It finds the user's default address, or else the phone: after each
 * start unless the user has picked a place, and whenever there is none. With `orGuess: false`, a guessed city is ignored.
 */
export async function findPlace({ orGuess = true } = {}) {
  // Locating the phone takes time, so it starts before the session is there. The phone remembers the result.
  if (!hasAskedPhone && useSession().isVisitor && !usePlace().isPicked) {
    hasAskedPhone = true
    void getPosition()
  }
  await whenReady()
  await (search ??= lookForPlace(orGuess).finally(() => {
    search = undefined
  }))
}

async function lookForPlace(orGuess: boolean) {
  const place = usePlace()
  if (place.city && (wasFound || place.isPicked)) return
  const defaultAddress = useDefaultAddress()
  if (!defaultAddress.address?.countryCode) await defaultAddress.load()
  const found = defaultAddress.address?.countryCode ? placeOf(defaultAddress.address) : await locate()
  if (!found || place.isPicked || !(found.latitude || orGuess)) return
  place.set(found)
  wasFound = true
}

/** Keeps the current place until the app restarts. */
export const markAsFound = () => {
  wasFound = true
}
