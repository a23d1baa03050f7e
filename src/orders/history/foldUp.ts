/** Fades a card, while what is below it closes the gap: then it can be taken out, and nothing jumps. */
export async function foldUp(card: HTMLElement) {
  if (matchMedia('(prefers-reduced-motion: reduce)').matches) return
  const { marginTop } = getComputedStyle(card)
  const room = card.offsetHeight + Number.parseFloat(marginTop)
  const end = { opacity: [1, 0, 0], marginBottom: ['0', `${-room}px`] }
  await card.animate(end, { duration: 220, easing: 'ease-out', fill: 'forwards' }).finished
}
