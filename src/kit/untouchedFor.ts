import { pause } from './timing'

/** Waits so many ms. Answers whether the user has touched nothing meanwhile, neither the screen nor a key. */
export async function untouchedFor(milliseconds: number) {
  let isTouched = false
  const waiting = new AbortController()
  for (const touch of ['pointerdown', 'keydown']) {
    addEventListener(touch, () => (isTouched = true), { capture: true, signal: waiting.signal })
  }
  await pause(milliseconds)
  waiting.abort()
  return !isTouched
}
