/** So long something takes to its next place, in milliseconds. */
const WAY = 8000

/** Moves an element together with what it stands on, and lets it be seen on its way. */
export function glide(element: HTMLElement, move: () => void) {
  const from = element.getBoundingClientRect()
  for (const way of element.getAnimations?.() ?? []) way.cancel()
  move()
  const to = element.getBoundingClientRect()
  const [x, y] = [from.x - to.x, from.y - to.y]
  if ((!x && !y) || matchMedia('(prefers-reduced-motion: reduce)').matches) return
  element.animate([{ translate: `${x}px ${y}px` }, { translate: '0 0' }], WAY)
}
