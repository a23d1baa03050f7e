export type Random = ReturnType<typeof randomFrom>

/** Chance that always falls the same way for the same name. */
export function randomFrom(name: string) {
  let hash = 2166136261
  for (const letter of name) hash = Math.imul(hash ^ letter.codePointAt(0)!, 16777619)

  function next() {
    hash = Math.imul(hash ^ (hash >>> 15), 2246822507) ^ Math.imul(hash ^ (hash >>> 13), 3266489909)
    return (hash >>> 0) / 4294967296
  }
  const pick = <Item>(items: readonly Item[]) => items[Math.floor(next() * items.length)]!
  /** A place within a circle around the middle of a dish, and its direction in degrees. */
  function within(radius: number) {
    const angle = next() * Math.PI * 2
    const distance = Math.sqrt(next()) * radius
    return {
      x: (100 + Math.cos(angle) * distance).toFixed(1),
      y: (100 + Math.sin(angle) * distance).toFixed(1),
      angle: (angle * 180) / Math.PI,
    }
  }
  return { next, pick, within }
}
