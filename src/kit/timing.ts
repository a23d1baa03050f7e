/** Runs at once, then drops every call until `wait` ms have passed. */
export function throttle<Args extends unknown[]>(run: (...args: Args) => void, wait: number) {
  let waiting = false
  return (...args: Args) => {
    if (waiting) return
    waiting = true
    setTimeout(() => (waiting = false), wait)
    run(...args)
  }
}

/** How long users wait without asking themselves whether anything happens, in ms. */
export const PATIENCE = 10_000

export const pause = (milliseconds: number) =>
  new Promise<void>((resolve) => {
    setTimeout(resolve, milliseconds)
  })

/** Waits for an answer, but no longer than so many ms. Answers nothing if it takes longer. */
export const atMost = <Answer>(milliseconds: number, answer: Promise<Answer> | undefined) =>
  Promise.race([answer, pause(milliseconds) as Promise<undefined>])

/** Waits until the latest changes are on the screen. */
export const nextPaint = () =>
  new Promise<void>((resolve) => {
    requestAnimationFrame(() => setTimeout(resolve))
  })

/** Waits until an element's animations are over. */
export const atRest = (element: Element) =>
  Promise.allSettled(element.getAnimations?.().map(({ finished }) => finished) ?? [])

/** Waits until the phone has nothing more urgent to do. */
export const idle = () =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in window) requestIdleCallback(() => resolve(), { timeout: 500 })
    else setTimeout(resolve, 100)
  })
