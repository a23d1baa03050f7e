/** Taps that follow each other sooner than this, in ms, and nearer than this, in px, are a double tap. */
const SOON = 350
const NEAR = 25

let lastTap: MouseEvent | undefined
/** Whether something has opened or closed since the last tap. */
let hasChanged = false

/**
 * Ignores the second tap of a double tap, and any that follow at once: they would hit what the first one has opened or what
 * was below it.
 */
export const holdBackSecondTap = () => {
  hasChanged = true
}

/** Watches all taps. Their places and times tell which ones are double taps, as iPhones don't count taps. */
export function watchTaps() {
  const check = (event: MouseEvent) => {
    // Keys click, too, but at no place.
    if (!event.clientX && !event.clientY) return
    const isSecond =
      lastTap
      && event.timeStamp - lastTap.timeStamp < SOON
      && Math.hypot(event.clientX - lastTap.clientX, event.clientY - lastTap.clientY) < NEAR
    if (isSecond && hasChanged) {
      event.preventDefault()
      event.stopPropagation()
    }
    if (event.type !== 'click') return
    if (!isSecond) hasChanged = false
    lastTap = event
  }
  // The second press of a mouse would select text.
  for (const part of ['mousedown', 'click'] as const) addEventListener(part, check, { capture: true })
}
