import { pause } from '@/kit/timing'
import { send, type Answer, type Question } from './wire'

declare global {
  interface Window {
    /** What the page itself has asked the services while the app's code was on its way. */
    headStart?: Map<string, Promise<Answer>>
    /** Over as soon as it has nothing more to ask. */
    headStartEnds?: Promise<void>
  }
}

/** After this, answers that nobody has taken are too old. */
const PATIENCE = 60_000

export function beginHeadStart() {
  window.headStart = new Map()
  setTimeout(() => {
    delete window.headStart
  }, PATIENCE)
}

export function askAhead(question: Question) {
  const answer = send(question)
  window.headStart?.set(JSON.stringify(question), answer)
  return answer
}

/**
 * Each of the page's questions hangs on the answer before, and the largest picture on the last one: drawing would hold them
 * up. So the app lets the page come to its end where that is near.
 */
export const headStartEnds = () => Promise.race([window.headStartEnds, pause(100)])

/** Takes over what the page has asked, once, or asks itself. */
export function ask(question: Question) {
  const key = JSON.stringify(question)
  const answer = window.headStart?.get(key) ?? send(question)
  window.headStart?.delete(key)
  return answer
}
