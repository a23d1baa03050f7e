import { locationPermission } from '@/kit/device/permission'
import { getPosition, latePosition } from '@/kit/device/position'
import { useSession } from '../session'
import { whenReady } from '../session/start'
import { placeOf, useDefaultAddress, usePlace } from '.'
import { placeAt } from './locate'
import { placeSearch } from './store'

/** The id of the user for whom only the city was guessed. */
let guessedFor: number | undefined
let hasAskedPhone = false
let search: Promise<void> | undefined
/** Somebody who waits for the search is content with a guess. */
let isGuessEnough = false
let secondSearch: Promise<void> | undefined

/** Whether the user has picked a place, or the app has found one for them. */
function isKnown() {
  const { city, isPicked } = usePlace()
  const { userId } = useSession()
  return city !== '' && (isPicked || (placeSearch.isDone && (guessedFor ?? userId) === userId))
}

/**
 * Finds where the user is: at their default address, or else where the phone is. It looks after each start, unless the user has
 * picked a place, and whenever there is none. If the phone takes long, its city is guessed until it answers; with
 * `orGuess: false`, a guess is ignored. Pages wait for this with `waitFor('place')`.
 */
export async function findPlace({ orGuess = true } = {}) {
  // Locating the phone takes time, so it starts before the session is there. The phone remembers the result.
  if (!hasAskedPhone && useSession().isVisitor && !usePlace().isPicked) {
    hasAskedPhone = true
    void getPosition()
  }
  await whenReady()
  // Users may pick a place while the search is still under way.
  if (!isKnown()) {
    isGuessEnough ||= orGuess
    await (search ??= lookForPlace().finally(() => {
      search = undefined
      isGuessEnough = false
    }))
  }
  if (guessedFor !== undefined)
    secondSearch ??= replaceGuess().finally(() => {
      secondSearch = undefined
    })
}

async function lookForPlace() {
  const place = usePlace()
  const { userId } = useSession()
  const defaultAddress = useDefaultAddress()
  if (!defaultAddress.address?.countryCode) await defaultAddress.load()
  const { address } = defaultAddress
  const position = address?.countryCode ? undefined : await getPosition(isGuessEnough ? { patience: 3000 } : {})
  const found = address?.countryCode ? placeOf(address) : await placeAt(position)
  if (!found || place.isPicked || isKnown() || !(found.latitude || isGuessEnough)) return
  place.set(found)
  placeSearch.isDone = true
  guessedFor = address?.countryCode || position ? undefined : userId
}

/** Locates the phone although there is a guess: it may have answered late, or the user may have allowed it later. */
async function replaceGuess() {
  const position =
    (await latePosition()) ?? ((await locationPermission()) === 'granted' ? await getPosition() : undefined)
  const found = position && (await placeAt(position))
  if (!found || guessedFor === undefined || usePlace().isPicked) return
  markAsFound()
  usePlace().set(found)
}

/** Looks for the place again the next time that something needs it, as after a start. The phone may have moved. */
export const findPlaceAnew = () => {
  placeSearch.isDone = false
}

/** Keeps the current place until the app restarts, or returns after a while. */
export const markAsFound = () => {
  placeSearch.isDone = true
  guessedFor = undefined
}
