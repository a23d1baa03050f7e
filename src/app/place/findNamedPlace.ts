import { whenReady } from '../session'
import { findCountry, isSameCountry, NO_POSITION, usePlace } from '.'
import { findPlace, stayHere } from './findPlace'

/** A place as links name it. */
export interface NamedPlace {
  countryCode?: string
  city?: string
}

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
  stayHere()
}
