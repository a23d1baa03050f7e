import { getPosition } from '@/kit/device/position'
import { findCountry, isSameCountry, locate, NO_POSITION, placeOf, useDefaultAddress, usePlace } from './place'
import { useSession, whenReady } from './session'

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
  await (search ??= lookForPlace(orGuess).finally(() => { search = undefined }))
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

/** A place as links name it. */
export interface NamedPlace { countryCode?: string; city?: string }

/**
 * The wait of a page whose link may name a place. The user is there then, with the money and the carts of that city,
 * until he goes elsewhere or the app starts again.
 */
export function findNamedPlace(named: NamedPlace) {
  const arrival = findCountry(named.countryCode) && goTo(named)
  return async () => {
    await arrival
    await findPlace()
  }
}

async function goTo({ countryCode, city }: NamedPlace) {
  const place = usePlace()
  const isThere = () => isSameCountry(place.countryCode, countryCode) && (!city || city === place.city)
  await (isThere() ? findPlace() : whenReady())
  if (isThere()) return
  place.set({ ...NO_POSITION, countryCode, city })
  wasFound = true
}
