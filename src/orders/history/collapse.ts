/** Fades a card out while the cards below close the gap. After that it can be removed without a jump. */
export async function collapse(card: HTMLElement) {
  if (matchMedia('(prefers-reduced-motion: reduce)').matches) return
  const { marginTop } = getComputedStyle(card)
  const room = card.offsetHeight + Number.parseFloat(marginTop)
  const end = { opacity: [1, 0, 0], marginBottom: ['0', `${-room}px`] }
  await card.animate(end, { duration: 220, easing: 'ease-out', fill: 'forwards' }).finished
}
