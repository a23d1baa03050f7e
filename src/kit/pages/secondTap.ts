/** A second tap this soon was meant for what stood there before the first one. */
const DOUBLE_TAP = 350

/** Keeps the second tap of a double one from what the first one has brought under the finger. */
export function holdBackSecondTap() {
  const ended = new AbortController()
  const holdBack = (event: MouseEvent) => {
    if (event.detail < 2) return
    event.preventDefault()
    event.stopPropagation()
  }
  // With a mouse, the second press would mark the text there.
  for (const part of ['mousedown', 'click'] as const) {
    addEventListener(part, holdBack, { capture: true, signal: ended.signal })
  }
  setTimeout(() => ended.abort(), DOUBLE_TAP)
}
