import { pause } from '@/kit/timing'

/**
 * The browser's history. Each of its entries has one layer more than the one before: a page, or something open over a page
 * (a dialog, a sheet), which has no address.
 */
export interface Layer {
  id: string
  address?: string
}

/** The layers of the present entry. Missing for an address that was typed. */
export const storedLayers = () => (history.state as { layers: Layer[] } | null)?.layers

export const storeLayers = (layers: Layer[], how: 'pushState' | 'replaceState') =>
  history[how]({ layers }, '', layers.findLast(({ address }) => address)?.address)

let endStep: (() => void) | undefined

/** Whether the browser has just ended a step that the app took itself, not the user. */
export function endOwnStep() {
  endStep?.()
  return endStep !== undefined
}

/** Moves through history. Answers whether that led to another entry: the browser may refuse. */
export async function travel(go: () => NavigationResult | void) {
  const hasArrived = await new Promise<boolean>((resolve) => {
    endStep = () => resolve(true)
    const { committed, finished } = go() ?? {}
    for (const end of [committed, finished]) end?.catch(() => resolve(false))
    setTimeout(() => resolve(false), 3000)
  })
  endStep = undefined
  return hasArrived
}

/** The history has entries ahead, since the user or the app has gone back. */
let hasEntryAhead = false

/** Has to be called when the user has moved from these layers. */
export const noteMove = (from: Layer[]) => {
  hasEntryAhead = (storedLayers() ?? from).length < from.length
}

/**
 * Goes back so many entries without showing those in between. Steps inside web pages are in the same history, and are
 * skipped, too.
 */
export async function goBack(steps: number, remaining: Layer[]) {
  const isThere = () => (storedLayers()?.length ?? 0) <= remaining.length

  const { navigation } = window
  if (navigation) {
    const entry = navigation.entries()[navigation.currentEntry!.index - steps]
    // A page that was reloaded just when a dialog opened has a layer without an entry. A step back would leave the app.
    if (entry) await travel(() => navigation.traverseTo(entry.key))
  } else {
    // This browser can't say how many steps were taken inside web pages, and the app doesn't hear of them. But from a new
    // entry of the app, every step back leads to another entry of the app.
    for (let far = steps; !isThere(); far = 1) {
      history.pushState(history.state, '')
      if (!(await travel(() => history.go(-1 - far)))) break
      // The web page moves later than the app, and the browser would count the next steps from there.
      if (!isThere()) await pause(50)
    }
  }
  hasEntryAhead = isThere()
  // Browsers forget the oldest entries of a long history.
  if (!hasEntryAhead) storeLayers(remaining, 'replaceState')
}

/** An entry that is added long after a tap doesn't count: the browser's back button skips it, and the one below, too. */
export const canAddEntry = () => navigator.userActivation?.isActive !== false

/**
 * Goes to the entry for a new layer, and answers how to store it. Without a tap, a new entry wouldn't count, so one that the
 * user has left is used again.
 */
export async function nextEntry() {
  const isLeft = hasEntryAhead && !canAddEntry() && (await travel(() => history.forward()))
  hasEntryAhead = false
  return isLeft ? 'replaceState' : 'pushState'
}
