/** Where a card stands in a fan of cards. The front one is at slot 0, and levels fall towards the ends. */
export interface Slot {
  slot: number
  level: number
}

/**
 * Arranges cards in a ring around the one in front, as many on its left as on its right. With an even count, one more is on
 * the left, at level 0, where it can't be seen.
 */
export function slotsAround(front: number, count: number): Slot[] {
  const left = Math.floor(count / 2)
  return Array.from({ length: count }, (_, i) => {
    const slot = ((i - front + left + count) % count) - left
    return { slot, level: Math.ceil(count / 2) - Math.abs(slot) }
  })
}
