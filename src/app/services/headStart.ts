import { atMost } from '@/kit/timing'
import { send, type Answer, type Question } from './wire'

declare global {
  interface Window {
    /** The answers to requests that the document itself sent while the app's code was loading. */
    headStart?: Map<string, Promise<Answer>>
    /** Resolves when the document has sent its last request. */
    headStartEnds?: Promise<void>
  }
}

/** Answers that the app hasn't used by then are too old, in ms. */
const LIFETIME = 60_000

export function beginHeadStart() {
  window.headStart = new Map()
  setTimeout(() => {
    delete window.headStart
  }, LIFETIME)
}

export function askAhead(question: Question) {
  const answer = send(question)
  window.headStart?.set(JSON.stringify(question), answer)
  return answer
}

/**
 * Waits a moment for the document's requests to end. Each of them needs the answer to the last one, and home's largest
 * picture needs them all: drawing the app would delay them.
 */
export const waitForHeadStart = () => atMost(100, window.headStartEnds)

/** Uses the answer to the document's own request, if there is one, or sends the request. */
export function ask(question: Question) {
  const key = JSON.stringify(question)
  const answer = window.headStart?.get(key) ?? send(question)
  window.headStart?.delete(key)
  return answer
}
