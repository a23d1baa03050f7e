import { whenReady } from '../session/start'
import type { Needed } from '../waitFor'
import { findCountry, isSameCountry, NO_POSITION, usePlace } from '.'
import { findPlace, markAsFound } from './findPlace'

/** The place that a link may name. */
export interface NamedPlace {
  countryCode?: string
  city?: string
}

/**
 * Moves the app to the place that a page's link names, until the user picks another one or the app restarts. Answers what the
 * page's calls have to wait for.
 */
export function findNamedPlace(named: NamedPlace): Needed {
  const move = findCountry(named.countryCode) && moveTo(named)
  return [async () => move, 'place']
}

async function moveTo({ countryCode, city }: NamedPlace) {
  const place = usePlace()
  const isThere = () => isSameCountry(place.countryCode, countryCode) && (!city || city === place.city)
  await (isThere() ? findPlace() : whenReady())
  if (isThere()) return
  place.set({ ...NO_POSITION, countryCode, city })
  markAsFound()
}
