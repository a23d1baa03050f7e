/** In milliseconds. */
const DURATION = 8000

/** Runs `move`, which changes where an element is, and lets the element glide from its old place to the new one. */
export function glide(element: HTMLElement, move: () => void) {
  const from = element.getBoundingClientRect()
  for (const animation of element.getAnimations?.() ?? []) animation.cancel()
  move()
  const to = element.getBoundingClientRect()
  const [x, y] = [from.x - to.x, from.y - to.y]
  if ((!x && !y) || matchMedia('(prefers-reduced-motion: reduce)').matches) return
  element.animate([{ translate: `${x}px ${y}px` }, { translate: '0 0' }], DURATION)
}
