import { send, type Answer, type Question } from './wire'

/** What the page itself has asked the services while the app's code was on its way. */
declare global {
  interface Window { headStart?: Map<string, Promise<Answer>> }
}

/** After this, answers that nobody has taken are too old. */
const PATIENCE = 60_000

export function beginHeadStart() {
  window.headStart = new Map()
  setTimeout(() => { delete window.headStart }, PATIENCE)
}

export function askAhead(question: Question) {
  const answer = send(question)
  window.headStart?.set(JSON.stringify(question), answer)
  return answer
}

/** Takes over what the page has asked, once, or asks itself. */
export function ask(question: Question) {
  const key = JSON.stringify(question)
  const answer = window.headStart?.get(key) ?? send(question)
  window.headStart?.delete(key)
  return answer
}
