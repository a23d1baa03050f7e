/** A tap this soon after another one was meant for what stood there before. */
const DOUBLE_TAP = 350

/** Keeps the second tap of a double one, and all that follow at once, from what the first one has brought there. */
export function holdBackSecondTap() {
  const ended = new AbortController()
  let end = setTimeout(() => ended.abort(), DOUBLE_TAP)
  let isHolding = false
  const holdBack = (event: MouseEvent) => {
    // Browsers begin to count anew after a few.
    if (event.detail < 2 && !isHolding) return
    event.preventDefault()
    event.stopPropagation()
    isHolding = true
    clearTimeout(end)
    end = setTimeout(() => ended.abort(), DOUBLE_TAP)
  }
  // With a mouse, the second press would mark the text there.
  for (const part of ['mousedown', 'click'] as const) {
    addEventListener(part, holdBack, { capture: true, signal: ended.signal })
  }
}
