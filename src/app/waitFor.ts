import { topPage, type Opened } from '@/kit/pages'
import { atMost } from '@/kit/timing'
import { findPlace } from './place/findPlace'
import { useSession } from './session'
import { whenReady } from './session/start'

async function signIn(page: Opened) {
  await whenReady()
  if (useSession().isVisitor) await (await import('./session/askToSignIn')).askToSignIn(page)
}

const waits = {
  /** The user is signed in again, or a visitor is let in. If neither works, the wait ends all the same. */
  session: whenReady,
  /** The session, but not for long: restaurants and shops can be shown without it. */
  sessionIfSoon: () => atMost(2000, whenReady()),
  /** A signed-in user. Visitors are asked to sign in, and leave the page if they don't. */
  signIn,
  /** Where the user is. For a phone that takes long to say it, the city is guessed. */
  place: () => findPlace(),
  /** Where the user is, without a guess: prices depend on it. */
  exactPlace: () => findPlace({ orGuess: false }),
}

type Name = keyof typeof waits

type Wait = Name | (() => Promise<unknown>)

/** One of the waits above, another one, or several in this order. */
export type Needed = Wait | Wait[]

/**
 * Waits for what a page needs before it asks the services: `await waitFor(['signIn', 'place'])`. The page is the one on top,
 * unless given.
 */
export async function waitFor(needed: Needed, page = topPage.value!) {
  for (const wait of [needed].flat()) await (typeof wait === 'function' ? wait() : waits[wait](page))
}
