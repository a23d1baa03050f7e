import { getPosition } from '@/kit/device/position'
import { useSession, whenReady } from '../session'
import { locate, placeOf, useDefaultAddress, usePlace } from '.'

let wasFound = false
let isPhoneAsked = false
let search: Promise<void> | undefined

/**
 * The one wait for the place to deliver to: the user's address, or else where the phone is. It is found out at every
 * start, unless the user has picked a place, and whenever there is none. Of who can't be found, the city is guessed only
 * where that serves.
 */
export async function findPlace({ orGuess = true } = {}) {
  // A visitor's phone finds out where it is while the session comes. Asked again, it knows.
  if (!isPhoneAsked && useSession().isVisitor && !usePlace().isPicked) {
    isPhoneAsked = true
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

/** Stays where somebody has led the user, until the app starts again. */
export const stayHere = () => {
  wasFound = true
}
