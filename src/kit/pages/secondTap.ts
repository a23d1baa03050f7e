/** A tap that comes this soon after another, in ms, was meant for what was there before. */
const DOUBLE_TAP = 350

/** Ignores the second tap of a double tap, and any that follow at once: they would hit what the first one has opened. */
export function holdBackSecondTap() {
  const listening = new AbortController()
  let end = setTimeout(() => listening.abort(), DOUBLE_TAP)
  let isHolding = false
  const holdBack = (event: MouseEvent) => {
    // After a few taps, browsers start to count them from 1 again.
    if (event.detail < 2 && !isHolding) return
    event.preventDefault()
    event.stopPropagation()
    isHolding = true
    clearTimeout(end)
    end = setTimeout(() => listening.abort(), DOUBLE_TAP)
  }
  // The second press of a mouse would select text.
  for (const part of ['mousedown', 'click'] as const) {
    addEventListener(part, holdBack, { capture: true, signal: listening.signal })
  }
}
